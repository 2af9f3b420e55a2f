import { Stack } from "expo-router";
import { StatusBar } from "expo-status-bar";
import { type ReactNode, useMemo } from "react";
import { StyleSheet, View } from "react-native";
import { type SharedValue, useSharedValue } from "react-native-reanimated";

import { useReducedMotion } from "@/ui/animate";
import { LaunchColor, LaunchMotionProvider } from "@/ui/motionKit";
import { useInFront } from "@/ui/useInFront";

import { LaunchSky } from "./launchSky";
import { useTouchLean } from "./useTouchLean";

type LaunchNightProps = {
  /** Which of the sky's four glows is lit. */
  glow: number;
  /** From 0 to 1; darkens the sky. */
  dim?: SharedValue<number>;
  /** The stars and the companions follow the finger. */
  leans?: boolean;
  children: ReactNode;
};

/** The night in which the launch story and the sign-in are set, from edge to edge of any window. */
export function LaunchNight({ glow, dim, leans = false, children }: LaunchNightProps) {
  const reduce = useReducedMotion();
  const live = useInFront() && !reduce;
  const { px, py, watch } = useTouchLean(leans && !reduce);
  const light = useSharedValue(0);
  const motion = useMemo(() => ({ live, reduce, px, py }), [live, reduce, px, py]);
  return (
    <LaunchMotionProvider value={motion}>
      <StatusBar style="light" />
      <Stack.Screen options={SKY_WIDE} />
      <View {...watch} style={styles.night}>
        <LaunchSky glow={glow} dim={dim ?? light} />
        {children}
      </View>
    </LaunchMotionProvider>
  );
}

/** On a wide window the sky goes from edge to edge; what stands in it stays as narrow as any page. */
const SKY_WIDE = { contentStyle: { backgroundColor: LaunchColor.page } };

const styles = StyleSheet.create({ night: { flex: 1, backgroundColor: LaunchColor.page } });
