import { LinearGradient } from "expo-linear-gradient";
import { useEffect } from "react";
import { StyleSheet } from "react-native";
import Animated, { cancelAnimation, Easing, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { after, endless, inTurn, timing } from "@/ui/animate";
import { LAUNCH_GUTTER, useLaunchMotion } from "@/ui/motionKit";

import { useBeatWidth } from "./useBeatWidth";

const LIGHT = ["rgba(246,210,122,0)", "rgba(246,210,122,0.16)", "rgba(246,210,122,0)"] as const;
const easeInOut = Easing.inOut(Easing.ease);

/** A band of light that passes over a card every 3.2 s while motion is live. */
export function Sheen() {
  const { live } = useLaunchMotion();
  const page = useBeatWidth() + 2 * LAUNCH_GUTTER;
  const width = 0.6 * page;
  const sweep = useSharedValue(0);
  useEffect(() => {
    if (!live) return undefined;
    sweep.set(after(1000, endless(inTurn(timing(1, 1760, easeInOut), after(1440, timing(0, 0))))));
    return () => {
      cancelAnimation(sweep);
      sweep.set(0);
    };
  }, [live, sweep]);

  const passing = useAnimatedStyle(() => {
    const x = sweep.get();
    return { opacity: x > 0 && x < 1 ? 1 : 0, transform: [{ translateX: x * (page + width) - width }] };
  });
  return (
    <Animated.View aria-hidden style={[styles.band, { width }, passing]}>
      <LinearGradient colors={LIGHT} start={{ x: 0, y: 0.4 }} end={{ x: 1, y: 0.6 }} style={styles.light} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  band: { position: "absolute", left: 0, top: 0, bottom: 0, pointerEvents: "none" },
  light: { flex: 1 },
});
