import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { Easing, useAnimatedStyle } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { joinSentences } from "@/i18n/sentences";
import { GOAL_PLANS, LAUNCH_GOALS, type LaunchGoal } from "@/lib/launch/launchStory";
import { AppIcon, type IconSpec } from "@/ui/appIcon";
import { LaunchColor, Reveal, useLoop, useOnce } from "@/ui/motionKit";
import { PressScale } from "@/ui/pressScale";
import { Type } from "@/ui/type";

import { LaunchHeading, LaunchSub } from "./launchText";

const GOAL_ICONS: Record<LaunchGoal, IconSpec> = {
  energy: { ios: "sun.max", android: "wb_sunny" },
  fast: { ios: "moon", android: "bedtime" },
  quiet: { ios: "waveform", android: "graphic_eq" },
  regular: { ios: "clock", android: "schedule" },
};

type GoalBeatProps = { goal: LaunchGoal | null; onPick(goal: LaunchGoal): void };

/** Asks what the person would like of their sleep. */
export function GoalBeat({ goal, onPick }: GoalBeatProps) {
  const { t } = useI18n();
  const title = [t("lfxGoalTitle1"), t("lfxGoalTitle2")];
  return (
    <>
      <LaunchHeading lines={title} />
      <LaunchSub text={t("lfxGoalSub")} />
      <View accessibilityRole="radiogroup" accessibilityLabel={joinSentences(title)} style={styles.goals}>
        {LAUNCH_GOALS.map((id, index) => (
          <Reveal key={id} delay={350 + 80 * index}>
            <GoalRow id={id} index={index} on={id === goal} onPress={() => onPick(id)} />
          </Reveal>
        ))}
      </View>
    </>
  );
}

type GoalRowProps = { id: LaunchGoal; index: number; on: boolean; onPress(): void };

function GoalRow({ id, index, on, onPress }: GoalRowProps) {
  const { t } = useI18n();
  const [presses, setPresses] = useState(0);
  const bob = useLoop(on ? 450 : 1300, { delay: 350 * index });
  const bobbing = useAnimatedStyle(() => ({
    transform: [{ translateY: -3 * bob.get() }, { rotate: `${-6 * bob.get()}deg` }],
  }));
  const label = t(GOAL_PLANS[id].label);
  return (
    <PressScale
      accessibilityRole="radio"
      accessibilityLabel={label}
      accessibilityState={{ checked: on }}
      scaleTo={0.97}
      onPress={() => {
        setPresses(presses + 1);
        onPress();
      }}
      style={[styles.goal, on && styles.chosen]}
    >
      {on && presses > 0 && <Ripple key={presses} />}
      <Animated.View style={[styles.disc, bobbing]}>
        <AppIcon name={GOAL_ICONS[id]} size={22} color={LaunchColor.gold} />
      </Animated.View>
      <Text adjustsFontSizeToFit minimumFontScale={0.8} numberOfLines={2} style={styles.label}>
        {label}
      </Text>
    </PressScale>
  );
}

const easeOutQuad = Easing.out(Easing.quad);

/** Gold that spreads from the icon over the row. */
function Ripple() {
  const spread = useOnce(700, { easing: easeOutQuad });
  const spreading = useAnimatedStyle(() => ({
    opacity: 1 - spread.get(),
    transform: [{ scale: 1 + 27 * spread.get() }],
  }));
  return <Animated.View style={[styles.ripple, spreading]} />;
}

const styles = StyleSheet.create({
  goals: { gap: 12, marginTop: 28 },
  goal: {
    minHeight: 66,
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 22,
    borderWidth: 1.5,
    borderColor: LaunchColor.line,
    backgroundColor: LaunchColor.card,
    overflow: "hidden",
  },
  chosen: { borderColor: LaunchColor.gold, backgroundColor: LaunchColor.line },
  ripple: {
    position: "absolute",
    left: 20,
    top: "50%",
    width: 20,
    height: 20,
    marginTop: -10,
    borderRadius: 10,
    backgroundColor: "rgba(246,210,122,0.35)",
    pointerEvents: "none",
  },
  disc: {
    width: 42,
    height: 42,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 21,
    backgroundColor: LaunchColor.line,
  },
  label: { ...Type.subheading, flex: 1, color: LaunchColor.ink },
});
