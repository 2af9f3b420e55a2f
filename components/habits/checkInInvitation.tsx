import { StyleSheet, Text, View } from "react-native";

import { PerchedBuddy } from "@/components/companion/perchedBuddy";
import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import { QUEST_CHECKIN_SUP } from "@/lib/challenge/questRules";
import { perchLayout } from "@/lib/companion/perch";
import { NightGlass } from "@/ui/glass";
import { Pressable } from "@/ui/pressable";
import { HomeSize, NightColor, RevozGold } from "@/ui/tones";
import { ButtonMetrics, Type } from "@/ui/type";

import { StepDots } from "./stepDots";

const BUDDY_SIZE = 56;
const REWARD = `+${QUEST_CHECKIN_SUP} SUP`;

type InvitationProps = { steps: number; answered: number; streak: number; pokes: readonly string[]; onCheckIn(): void };

export function CheckInInvitation({ steps, answered, streak, pokes, onCheckIn }: InvitationProps) {
  const { t } = useI18n();
  const headline = t("homeAiCheckInTitle", { value0: steps });
  const streakLine = streak >= 2 ? [t("ckxStreak", { value0: streak })] : [];
  const progress = t("ckxDots", { value0: answered, value1: steps });
  return (
    <View style={styles.perch}>
      <Pressable
        accessibilityHint={t("homeAiCheckInStart")}
        accessibilityLabel={spokenSentences([
          t("homeZevivuAi"),
          headline,
          t("ckxRevozSub"),
          REWARD,
          progress,
          ...streakLine,
        ])}
        accessibilityRole="button"
        onPress={onCheckIn}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <NightGlass padding={18} radius={24}>
          <View aria-hidden style={styles.content}>
            <Text numberOfLines={2} style={styles.headline}>
              {headline}
            </Text>
            <Text numberOfLines={2} style={styles.line}>
              {t("ckxRevozSub")}
            </Text>
            <View style={styles.foot}>
              <View style={styles.progress}>
                <StepDots done={answered} total={steps} />
                <Text style={styles.reward}>{[REWARD, ...streakLine].join(" · ")}</Text>
              </View>
              <View style={styles.pill}>
                <Text style={styles.pillLabel}>{t("homeAiCheckInStart")}</Text>
              </View>
            </View>
          </View>
        </NightGlass>
      </Pressable>
      <PerchedBuddy inset={22} label={t("ckxBuddyLabel")} lines={pokes} size={BUDDY_SIZE} />
    </View>
  );
}

export function QuickCheckInInvitation({ onCheckIn }: Pick<InvitationProps, "onCheckIn">) {
  const { t } = useI18n();
  return (
    <Pressable
      accessibilityHint={t("homeAiCheckInStart")}
      accessibilityRole="button"
      onPress={onCheckIn}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <NightGlass padding={16} radius={20} style={styles.row}>
        <Text style={[styles.headline, styles.fill]}>{t("checkInTitle")}</Text>
        <Text style={styles.line}>{t("checkInQuickCard")}</Text>
      </NightGlass>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  perch: { paddingTop: perchLayout(BUDDY_SIZE).rise },
  pressed: { opacity: 0.88 },
  content: { gap: 4 },
  headline: { ...Type.subheading, color: NightColor.ink },
  line: { ...Type.caption, color: NightColor.muted },
  foot: { flexDirection: "row", alignItems: "center", gap: 12, marginTop: 10 },
  progress: { flex: 1, gap: 6 },
  reward: { ...Type.microStrong, color: RevozGold.gold },
  pill: {
    justifyContent: "center",
    minHeight: HomeSize.pill,
    paddingHorizontal: 14,
    borderRadius: ButtonMetrics.radius,
    backgroundColor: NightColor.accent,
  },
  pillLabel: { ...Type.captionStrong, color: NightColor.onAccent },
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  fill: { flex: 1 },
});
