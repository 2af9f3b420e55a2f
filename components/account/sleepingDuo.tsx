import { Image } from "expo-image";
import { StyleSheet, View } from "react-native";
import Animated, { type SharedValue, useAnimatedStyle } from "react-native-reanimated";

import { useLoop } from "@/ui/motionKit";

type Range = readonly [rest: number, full: number];

type RingProps = {
  box: number;
  /** Its diameter, as a part of the box. */
  ratio: number;
  breath: SharedValue<number>;
  scale: Range;
  opacity: Range;
  fill?: boolean;
};

function between([rest, full]: Range, breath: number): number {
  "worklet";
  return rest + (full - rest) * breath;
}

/** The two companions asleep, breathing as one. */
export function SleepingDuo({ size }: { size: number }) {
  const breath = useLoop(2500);
  const width = 0.92 * size;
  const height = 0.506 * width;
  const breathing = useAnimatedStyle(() => ({ transform: [{ scale: between([1, 1.035], breath.get()) }] }));
  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.scene, { width: size, height: size }]}
    >
      <Ring box={size} ratio={1} breath={breath} scale={[0.95, 1]} opacity={[0.35, 0.8]} />
      <Ring box={size} ratio={0.8} breath={breath} scale={[0.96, 1]} opacity={[0.5, 0.95]} />
      <Ring box={size} ratio={0.6} breath={breath} scale={[0.97, 1.02]} opacity={[0.7, 1]} fill />
      <Animated.View
        style={[styles.centred, { width, height, left: (size - width) / 2, top: (size - height) / 2 }, breathing]}
      >
        <Image
          accessibilityLabel=""
          source={require("@/assets/cast/duo-sleeping.png")}
          contentFit="contain"
          accessible={false}
          style={styles.picture}
        />
      </Animated.View>
    </View>
  );
}

export function Ring({ box, ratio, breath, scale, opacity, fill = false }: RingProps) {
  const diameter = box * ratio;
  const offset = (box - diameter) / 2;
  const breathing = useAnimatedStyle(() => ({
    opacity: between(opacity, breath.get()),
    transform: [{ scale: between(scale, breath.get()) }],
  }));
  return (
    <Animated.View
      style={[
        styles.centred,
        styles.ring,
        fill && styles.face,
        { width: diameter, height: diameter, left: offset, top: offset, borderRadius: diameter / 2 },
        breathing,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  scene: { alignSelf: "center", pointerEvents: "none" },
  centred: { position: "absolute" },
  ring: { borderWidth: 1, borderColor: "rgba(201,182,218,0.22)" },
  face: { backgroundColor: "rgba(201,182,218,0.06)" },
  picture: { width: "100%", height: "100%" },
});
