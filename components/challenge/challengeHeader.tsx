import { type ReactNode, useEffect } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { interpolateColor, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { type I18n, useI18n } from "@/i18n/language";
import type { Milestone } from "@/lib/challenge/milestones";
import { after, inTurn, spring, timing, useReducedMotion } from "@/ui/animate";
import { announce } from "@/ui/announce";
import { AppIcon } from "@/ui/appIcon";
import { ChipRow, Tag } from "@/ui/chip";
import { useCompletionProgress } from "@/ui/progressHeader";
import { Subheading } from "@/ui/text";
import { revozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

import { CountRing } from "./countRing";
import { ZoomIn } from "./zoomIn";

const CHALLENGE_TINT = ["#2D2144", "#3F2D5E", "#5E4258"];
const MILESTONE_DELAY_MS = 520;
const NIGHT = revozTone("dark");

function milestoneText(t: I18n["t"], { kind, nights, week }: Milestone): string {
  if (kind === "complete") return t("chxMilestoneDone", { value0: nights });
  return kind === "week" ? t("chxMilestoneWeek", { value0: week }) : t("chxMilestoneHalf");
}

type ChallengeHeaderProps = {
  title: string;
  days: number;
  shown: number;
  milestone: Milestone | null;
  caption?: string;
  /** The count as a screen reader says it. */
  label: string;
  reward?: ReactNode;
  children: ReactNode;
};

/** A dark panel in either appearance, which warms as the challenge fills. */
export function ChallengeHeader(props: ChallengeHeaderProps) {
  const { title, days, shown, milestone, caption, label, reward, children } = props;
  const { t } = useI18n();
  const reduced = useReducedMotion();
  const ratio = useCompletionProgress(shown, days);
  const pulse = useSharedValue(1);
  const celebration = milestone && milestoneText(t, milestone);

  useEffect(() => {
    if (!celebration) return;
    announce(celebration);
    if (reduced) return;
    pulse.set(after(MILESTONE_DELAY_MS, inTurn(timing(1.02, 160), spring(1, { damping: 9, stiffness: 100 }))));
  }, [celebration, reduced, pulse]);

  const panel = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(ratio.get(), [0, 0.5, 1], CHALLENGE_TINT, "RGB", { gamma: 1 }),
    transform: [{ scale: pulse.get() }],
  }));

  return (
    <Animated.View style={[styles.panel, panel]}>
      <View style={styles.top}>
        <View style={styles.words}>
          <Subheading numberOfLines={2} style={styles.title}>
            {title}
          </Subheading>
          {caption ? (
            <Text numberOfLines={2} style={styles.caption}>
              {caption}
            </Text>
          ) : null}
          {reward || celebration ? (
            <ChipRow style={styles.chips}>
              {reward}
              {celebration ? (
                <ZoomIn key={celebration} damping={12} delay={MILESTONE_DELAY_MS}>
                  <Tag
                    fill={NIGHT.accent}
                    icon={<AppIcon color={NIGHT.onAccent} name="sparkles" size={16} />}
                    ink={NIGHT.onAccent}
                    label={celebration}
                  />
                </ZoomIn>
              ) : null}
            </ChipRow>
          ) : null}
        </View>
        <CountRing days={days} label={label} look={NIGHT.progress} ratio={ratio} shown={shown} />
      </View>
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 10, padding: 14, borderRadius: 18 },
  top: { flexDirection: "row", alignItems: "flex-start", gap: 12 },
  words: { flex: 1, gap: 2 },
  title: { ...Type.subheading, color: NIGHT.progress.ink },
  caption: { ...Type.caption, color: NIGHT.progress.muted },
  chips: { marginTop: 6 },
});
