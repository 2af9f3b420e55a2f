import { StyleSheet, View } from "react-native";
import Animated, { type SharedValue, useAnimatedStyle } from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { useReducedMotion } from "@/ui/animate";
import { segment } from "@/ui/motionMath";
import { Cloud, Moon, MOON_RIGHT, MOON_SIZE, moonTop, Sky, SkyInk, SkyLayer, Stars, Sun } from "@/ui/nightSky";

import { Arriving } from "./arriving";

type WakingSkyProps = {
  /** From deep night at 0 to the sky one wakes under at 1. */
  clock: SharedValue<number>;
  /** Day breaks: the moon makes way for the sun. */
  morning: boolean;
};

export function WakingSky({ clock, morning }: WakingSkyProps) {
  const insets = useSafeAreaInsets();
  const still = useReducedMotion();
  const cloud = morning ? SkyInk.cloudDawn : SkyInk.cloudNight;

  const deep = useAnimatedStyle(() => ({ opacity: 1 - segment(clock.get(), 0.04, 0.62) }));
  const stars = useAnimatedStyle(() => ({ opacity: morning ? 0.55 * (1 - segment(clock.get(), 0, 0.4)) : 0.5 }));
  const moon = useAnimatedStyle(() => {
    const gone = morning ? segment(clock.get(), 0, 0.32) : 0;
    return { opacity: 0.8 * (1 - gone), transform: [{ translateY: still ? 0 : 50 * gone }] };
  });

  return (
    <View aria-hidden pointerEvents="none" style={StyleSheet.absoluteFill}>
      <SkyLayer colors={morning ? Sky.dawn : Sky.still} />
      <Animated.View style={[StyleSheet.absoluteFill, deep]}>
        <SkyLayer colors={Sky.deep} />
      </Animated.View>
      <Stars style={stars} />
      <Arriving
        clock={clock}
        from={0.1}
        to={0.9}
        opacity={[0.2, 0.7]}
        x={-60}
        style={[styles.piece, { left: -20, top: insets.top + 120 }]}
      >
        <Cloud color={cloud} width={150} />
      </Arriving>
      <Arriving
        clock={clock}
        from={0.18}
        to={0.95}
        opacity={[0.15, 0.55]}
        x={70}
        style={[styles.piece, { right: -16, top: insets.top + 230 }]}
      >
        <Cloud color={cloud} width={110} />
      </Arriving>
      {morning && (
        <Arriving
          clock={clock}
          from={0.12}
          to={0.7}
          y={240}
          style={[styles.piece, { right: 30, top: insets.top + 64 }]}
        >
          <Sun size={50} />
        </Arriving>
      )}
      <Animated.View style={[styles.piece, { right: MOON_RIGHT, top: moonTop(insets.top) }, moon]}>
        <Moon size={MOON_SIZE} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  piece: { position: "absolute" },
});
