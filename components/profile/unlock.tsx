import { type ReactNode, useEffect } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { after, easeOutCubic, inTurn, spring, timing, useReducedMotion } from "@/ui/animate";
import { Burst } from "@/ui/burst";
import { DayColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { MEDAL_SIZE } from "./medal";

const PULSES = [1, 0, 1, 0, 1, 0];

type UnlockProps = { glow: string; label: string; children: ReactNode };

/** Celebrates a medal that was just earned: it pops in, glows, and keeps a tag. */
export function Unlock({ glow, label, children }: UnlockProps) {
  const moving = !useReducedMotion();
  const pop = useSharedValue(moving ? 0 : 1);
  const burst = useSharedValue(0);
  const halo = useSharedValue(0);

  useEffect(() => {
    if (!moving) return;
    pop.set(after(300, spring(1, { damping: 8, stiffness: 180 })));
    burst.set(after(380, timing(1, 900, easeOutCubic)));
    halo.set(after(400, inTurn(...PULSES.map((to) => timing(to, 700)), timing(0, 400))));
  }, [moving, pop, burst, halo]);

  const popping = useAnimatedStyle(() => ({
    transform: [{ scale: 0.3 + 0.7 * pop.get() }, { rotate: `${-25 + 25 * pop.get()}deg` }],
  }));
  const glowing = useAnimatedStyle(() => ({
    opacity: 0.45 * halo.get(),
    transform: [{ scale: 1 + 0.45 * halo.get() }],
  }));

  return (
    <View style={styles.slot}>
      {moving && (
        <>
          <Animated.View style={[styles.halo, { backgroundColor: glow }, glowing]} />
          <Burst colors={[glow, RevozGold.gold, DayColor.light]} count={10} progress={burst} reach={44} />
        </>
      )}
      <Animated.View style={popping}>{children}</Animated.View>
      <View style={styles.tag}>
        <Text style={styles.label}>{label}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { alignItems: "center", justifyContent: "center", width: MEDAL_SIZE, height: MEDAL_SIZE },
  halo: { ...StyleSheet.absoluteFill, borderRadius: MEDAL_SIZE / 2, pointerEvents: "none" },
  tag: {
    position: "absolute",
    top: -4,
    right: -10,
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: 999,
    backgroundColor: DayColor.accent,
  },
  label: { ...Type.microStrong, color: DayColor.onAccent },
});
