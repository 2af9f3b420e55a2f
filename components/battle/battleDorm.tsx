import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { DormColor } from "@/components/dorm/dormColors";
import { BED_W } from "@/components/dorm/pixelBed";
import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import type { BattleEntry, BattleLeader } from "@/lib/battle/types";
import type { BattleView } from "@/lib/battle/useBattle";
import { NightGlass } from "@/ui/glass";
import { Loading } from "@/ui/loadState";
import { SurfaceAppearance } from "@/ui/theme";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { battleStyles, Pill } from "./battleKit";
import { BattleProblem } from "./battleProblem";
import { LeaderBed } from "./leaderBed";
import { SkyMarks } from "./skyMarks";

const BEDS = 10;
const COLUMNS = 5;
const COLUMN_GAP = 6;

export function BattleDorm({ view }: { view: BattleView }) {
  const { battle, leaders, entry, failed } = view;
  const { t } = useI18n();
  const [width, setWidth] = useState(0);
  const unit = bedUnit(width);
  return (
    <NightGlass color={DormColor.room} padding={14} style={styles.card}>
      {width > 0 && <SkyMarks unit={unit} width={width} />}
      <View accessibilityRole="header" aria-level={2} accessible style={[battleStyles.row, styles.head]}>
        <Text numberOfLines={1} style={styles.title}>
          {t("bdxDormTitle")}
        </Text>
        <Pill label={`🏅 ${t("bdxDormChip")}`} style={battleStyles.shrinks} />
      </View>
      <View onLayout={({ nativeEvent }) => setWidth(Math.floor(nativeEvent.layout.width))} style={styles.grid}>
        {leaders && <Beds leaders={leaders} width={width} />}
      </View>
      {leaders && battle?.phase !== "ended" && <Footer entry={entry} leaders={leaders} />}
      {!leaders && (
        <SurfaceAppearance surface="night">
          {failed ? <BattleProblem view={view} /> : <Loading message={t("battleLoading")} />}
        </SurfaceAppearance>
      )}
    </NightGlass>
  );
}

const cellWidth = (width: number) => (width - (COLUMNS - 1) * COLUMN_GAP) / COLUMNS;
const bedUnit = (width: number) => Math.max(2, Math.floor(cellWidth(width) / BED_W));

function Beds({ leaders, width }: { leaders: readonly BattleLeader[]; width: number }) {
  const myId = useSignedIn()?.userId;
  const cell = cellWidth(width);
  if (cell <= 0) return null;
  return Array.from({ length: BEDS }, (_, index) => leaders[index] ?? null).map((leader, index) => (
    <LeaderBed
      key={leader?.id ?? index}
      canOpen={myId !== undefined}
      // Rounded down: a sum a hair too wide would wrap the fifth bed.
      cell={Math.floor(cell)}
      index={index}
      leader={leader}
      mine={leader !== null && leader.id === myId}
      unit={bedUnit(width)}
    />
  ));
}

type FooterProps = { leaders: readonly BattleLeader[]; entry: BattleEntry | null };

function Footer({ leaders, entry }: FooterProps) {
  const { t, formatNumber } = useI18n();
  const myId = useSignedIn()?.userId;
  const inBed = leaders.slice(0, BEDS).some(({ id }) => id === myId);
  if (inBed || (!entry?.joined && leaders.length > 0)) return null;
  const own = entry?.rank ? t("bdxDormYouRank", { value0: formatNumber(entry.rank) }) : t("bdxDormYouPending");
  return (
    <View style={battleStyles.panel}>
      <Text numberOfLines={2} style={styles.footer}>
        {entry?.joined ? own : t("bdxDormNobody")}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { justifyContent: "space-between" },
  title: { ...Type.subheading, flexShrink: 0, color: NightColor.ink },
  grid: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", columnGap: COLUMN_GAP, rowGap: 14 },
  footer: { ...Type.microStrong, color: RevozGold.gold, textAlign: "center" },
});
