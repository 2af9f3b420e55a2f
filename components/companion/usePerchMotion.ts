import { useFocusEffect } from "expo-router";
import { useCallback, useEffect } from "react";
import { cancelAnimation, Easing, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { after, endless, inTurn, spring, timing, useReducedMotion } from "@/ui/animate";
import { useAppActive } from "@/ui/useInFront";

export type PerchMood = "idle" | "cheer" | "done";

const SINE = Easing.inOut(Easing.sin);
const UP = Easing.out(Easing.quad);
const DOWN = Easing.in(Easing.quad);
const HIGH_HOP = -18;

const hopTo = (height: number) => inTurn(timing(height, 170, UP), spring(0, { damping: 9, stiffness: 260 }));

/** All that moves a perched figure, as one transform about its seat. */
export function usePerchMotion(mood: PerchMood, hop: number) {
  const reduced = useReducedMotion();
  const live = useAppActive() && !reduced;
  const breath = useSharedValue(0);
  const sway = useSharedValue(0.5);
  const blink = useSharedValue(0);
  const jelly = useSharedValue(0);
  const lift = useSharedValue(0);
  const bounce = useSharedValue(0);

  useFocusEffect(
    useCallback(() => {
      // Both ends are named: a loop that reverses would stay shallow after being stopped halfway.
      breath.set(live ? endless(inTurn(timing(1, 2600, SINE), timing(0, 2600, SINE))) : timing(0, 200));
      sway.set(live ? inTurn(timing(0, 1300, SINE), endless(timing(1, 2600, SINE), true)) : timing(0.5, 200));
      blink.set(live ? endless(inTurn(after(3600, timing(1, 110)), timing(0, 170))) : 0);
      return () => [breath, sway, blink].forEach((value) => cancelAnimation(value));
    }, [live, breath, sway, blink]),
  );

  useFocusEffect(
    useCallback(() => {
      const once = () => inTurn(timing(1, 260, UP), timing(0, 260, DOWN), after(500, timing(0, 1)));
      bounce.set(live && mood === "cheer" ? endless(once()) : timing(0, 160));
      return () => cancelAnimation(bounce);
    }, [live, mood, bounce]),
  );

  useEffect(() => {
    if (reduced) return;
    if (mood === "done") {
      lift.set(inTurn(timing(HIGH_HOP, 200, UP), spring(0, { damping: 8, stiffness: 240 }), hopTo(0.6 * HIGH_HOP)));
    } else if (hop !== 0) {
      lift.set(hopTo(-10));
    }
  }, [hop, mood, reduced, lift]);

  const style = useAnimatedStyle(() => ({
    transform: [
      { translateY: lift.get() - 6 * bounce.get() - 1.2 * breath.get() },
      { rotate: `${(sway.get() - 0.5) * 3.2}deg` },
      { scaleX: 1 + 0.14 * jelly.get() + 0.03 * blink.get() - 0.008 * breath.get() },
      { scaleY: 1 - 0.14 * jelly.get() - 0.06 * blink.get() + 0.035 * breath.get() },
    ],
  }));

  const squash = () => {
    if (!reduced) jelly.set(inTurn(timing(1, 90, UP), spring(0, { damping: 4, stiffness: 300, mass: 0.6 })));
  };
  return { style, squash };
}
