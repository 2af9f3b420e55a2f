import { FlatList, StyleSheet, Text, View } from "react-native";

import { IpArt } from "@/components/companion/ipArt";
import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { openSleeper } from "@/lib/social/openSleeper";
import { isCancelled } from "@/lib/battle/rules";
import type { BattleLeader } from "@/lib/battle/types";
import type { BattleView } from "@/lib/battle/useBattle";
import { BuddyImage } from "@/ui/brand";
import { FitText } from "@/ui/fitText";
import { ThemeGlass } from "@/ui/glass";
import { Empty } from "@/ui/loadState";
import { Pressable } from "@/ui/pressable";
import { renderScrollArea } from "@/ui/scrollArea";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { BattleProblem } from "./battleProblem";

const MEDALS = ["🥇", "🥈", "🥉"];
const AVATAR = 40;

export function LeaderBoard({ view }: { view: BattleView }) {
  const { t } = useI18n();
  const { battle, leaders, loading, failed } = view;
  const styles = useThemeStyles(createStyles);
  const myId = useSignedIn()?.userId;
  const spots = battle?.rewardSpots ?? 0;
  const empty =
    failed && !battle ? (
      <BattleProblem view={view} />
    ) : (
      <Empty message={t(loading ? "battleLoading" : isCancelled(battle) ? "battleCancelledNote" : "battleNoLeaders")} />
    );

  return (
    <ThemeGlass padding={0} style={styles.board}>
      <View style={[styles.row, styles.headRow]}>
        <Text style={[styles.head, styles.rank]}>#</Text>
        <Text style={[styles.head, styles.sleeper]}>{t("socialSleeper")}</Text>
        <Text style={[styles.head, styles.total]}>{t("bdxLeadersTotal")}</Text>
        <View style={styles.chevron} />
      </View>
      <FlatList
        data={leaders}
        initialNumToRender={15}
        keyExtractor={({ id }) => id}
        ListEmptyComponent={<View style={styles.empty}>{empty}</View>}
        renderItem={({ item }) => (
          <LeaderRow canOpen={myId !== undefined} leader={item} prize={item.rank <= spots} self={item.id === myId} />
        )}
        renderScrollComponent={renderScrollArea}
        showsVerticalScrollIndicator={false}
      />
    </ThemeGlass>
  );
}

type LeaderRowProps = { leader: BattleLeader; self: boolean; prize: boolean; canOpen: boolean };

function LeaderRow({ leader: { id, name, rank, total, buddyId, companion }, self, prize, canOpen }: LeaderRowProps) {
  const { t, formatNumber } = useI18n();
  const styles = useThemeStyles(createStyles);
  const medal = MEDALS[rank - 1];
  return (
    <Pressable
      accessibilityLabel={`${rank}, ${name}, ${total}`}
      accessibilityRole="button"
      disabled={!canOpen}
      onPress={() => openSleeper(id)}
      style={({ pressed }) => [styles.row, self && styles.self, pressed && styles.pressed]}
    >
      <Text style={[medal ? Type.heading : styles.place, styles.rank, prize && styles.brand]}>{medal ?? rank}</Text>
      {companion ? <IpArt id={companion} size={AVATAR} /> : <BuddyImage id={buddyId ?? "rudu"} size={AVATAR} />}
      <View style={styles.sleeper}>
        <Text numberOfLines={1} style={styles.name}>
          {self ? `${name} · ${t("you")}` : name}
        </Text>
        {prize && <FitText style={[Type.micro, styles.brand]} text={`🎁 ${t("bdxLeadersPrize")}`} />}
      </View>
      <Text numberOfLines={1} style={[styles.name, Type.figure, styles.total]}>
        {formatNumber(total)}
      </Text>
      <Text style={[styles.place, styles.chevron]}>{canOpen ? "›" : ""}</Text>
    </Pressable>
  );
}

const createStyles = ({ text, textMuted, brand, lavender, line }: Palette) =>
  StyleSheet.create({
    board: { flex: 1, overflow: "hidden" },
    row: { flexDirection: "row", alignItems: "center", gap: 8, paddingHorizontal: 12, paddingVertical: 8 },
    headRow: { paddingVertical: 12, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: line },
    head: { ...Type.microStrong, color: textMuted },
    self: { backgroundColor: lavender },
    pressed: { opacity: 0.75 },
    rank: { width: 28, textAlign: "center" },
    place: { ...Type.body, ...Type.figure, color: textMuted },
    brand: { color: brand },
    sleeper: { flex: 1, alignItems: "flex-start" },
    name: { ...Type.bodyStrong, maxWidth: "100%", color: text },
    total: { minWidth: 52, maxWidth: 96, textAlign: "right" },
    chevron: { width: 12, textAlign: "right" },
    empty: { paddingHorizontal: 16 },
  });
