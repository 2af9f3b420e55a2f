import { useEffect } from "react";
import { StyleSheet } from "react-native";
import Animated, { cancelAnimation, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { SLEEP_DIM_OPACITY } from "@/lib/night/sleepEntry";
import { timing } from "@/ui/animate";

/** The veil that falls over the screen while the user puts the phone away. */
export function SleepDimOverlay({ duration }: { duration: number }) {
  const darkness = useSharedValue(0);
  useEffect(() => {
    darkness.set(timing(SLEEP_DIM_OPACITY, duration));
    return () => cancelAnimation(darkness);
  }, [darkness, duration]);
  const style = useAnimatedStyle(() => ({ opacity: darkness.get() }));
  return <Animated.View aria-hidden pointerEvents="none" style={[StyleSheet.absoluteFill, styles.black, style]} />;
}

const styles = StyleSheet.create({ black: { backgroundColor: "#000000" } });
