import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { DormColor } from "@/components/dorm/dormColors";
import { BED_W } from "@/components/dorm/pixelBed";
import { useI18n } from "@/i18n/language";
import type { BattleEntry, BattleLeader } from "@/lib/battle/types";
import { NightGlass } from "@/ui/glass";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { battleStyles, Pill } from "./battleKit";
import { LeaderBed } from "./leaderBed";
import { SkyMarks } from "./skyMarks";

const BEDS = 10;
const COLUMNS = 5;
const COLUMN_GAP = 6;

type BattleDormProps = { leaders: readonly BattleLeader[]; myId: string | null; entry: BattleEntry | null };

export function BattleDorm({ leaders, myId, entry }: BattleDormProps) {
  const { t } = useI18n();
  const [width, setWidth] = useState(0);
  const cell = (width - (COLUMNS - 1) * COLUMN_GAP) / COLUMNS;
  const unit = Math.max(2, Math.floor(cell / BED_W));
  const beds = Array.from({ length: cell > 0 ? BEDS : 0 }, (_, index) => leaders[index] ?? null);

  return (
    <NightGlass color={DormColor.room} padding={14} style={styles.card}>
      {width > 0 && <SkyMarks unit={unit} width={width} />}
      <View accessibilityRole="header" accessible style={[battleStyles.row, styles.head]}>
        <Text numberOfLines={1} style={styles.title}>
          {t("bdxDormTitle")}
        </Text>
        <Pill label={`🏅 ${t("bdxDormChip")}`} style={battleStyles.shrinks} />
      </View>
      <View onLayout={({ nativeEvent }) => setWidth(Math.floor(nativeEvent.layout.width))} style={styles.grid}>
        {beds.map((leader, index) => (
          <LeaderBed
            key={leader?.id ?? index}
            canOpen={myId !== null}
            // Rounded down: a sum a hair too wide would wrap the fifth bed.
            cell={Math.floor(cell)}
            index={index}
            leader={leader}
            mine={leader?.id === myId}
            unit={unit}
          />
        ))}
      </View>
      <Footer entry={entry} leaders={leaders} myId={myId} />
    </NightGlass>
  );
}

function Footer({ leaders, myId, entry }: BattleDormProps) {
  const { t, formatNumber } = useI18n();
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
