import { Image } from "expo-image";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { QuestPeriod, QuestRow } from "@/lib/sup/questRows";
import { useBuddyPose } from "@/ui/brand";
import { ProgressHeader, type ProgressLook } from "@/ui/progressHeader";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { SupChip } from "./supChip";

const LOOK: ProgressLook = {
  tint: [NightColor.page, "#30244B", "#413160"],
  ring: NightColor.accent,
  track: "#3E3256",
  ink: NightColor.ink,
  muted: NightColor.muted,
};

const WORDS = {
  daily: { kicker: "qstxToday", count: "questDailyProgress", earned: "qstxEarnedToday" },
  weekly: { kicker: "qstxThisWeek", count: "questWeeklyProgress", earned: "qstxEarnedWeek" },
  dorm: { kicker: "dqstKicker", count: "dqstProgress", earned: "dqstEarned" },
} as const;

type QuestProgressProps = { period: QuestPeriod; rows: readonly QuestRow[]; earned: number | null };

export function QuestProgress({ period, rows, earned }: QuestProgressProps) {
  const { t } = useI18n();
  const { source, aspect } = useBuddyPose("trophy");
  const words = WORDS[period];
  const done = rows.filter((row) => row.done).length;
  return (
    <ProgressHeader
      done={done}
      kicker={t(words.kicker)}
      label={t(words.count, { value0: done, value1: rows.length })}
      look={LOOK}
      style={styles.panel}
      total={rows.length}
      trailing={
        <Image
          accessibilityLabel=""
          aria-hidden
          contentFit="contain"
          source={source}
          style={[styles.buddy, { aspectRatio: aspect }]}
        />
      }
    >
      {earned !== null && (
        <View style={styles.earned}>
          <SupChip amount={earned} />
          <Text style={styles.caption}>{t(words.earned)}</Text>
        </View>
      )}
    </ProgressHeader>
  );
}

const styles = StyleSheet.create({
  // In the dark the panel starts out in the page's own colour.
  panel: { gap: 10, paddingHorizontal: 12, borderWidth: 1, borderColor: NightColor.cardLine },
  buddy: { width: 80, maxHeight: 100, alignSelf: "flex-end" },
  earned: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 6, rowGap: 2 },
  caption: { ...Type.micro, flexShrink: 1, color: LOOK.muted },
});
