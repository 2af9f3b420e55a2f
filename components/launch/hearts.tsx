import { useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { Easing, interpolate, useAnimatedStyle } from "react-native-reanimated";

import { LaunchColor, useOnce } from "@/ui/motionKit";
import { TypeSize } from "@/ui/type";

type Heart = { id: number; x: number };

const MOST = 8;
const HEART_MS = 1300;
const easeOutQuad = Easing.out(Easing.quad);

/** The hearts of the last pats. They go one by one once the patting has stopped. */
export function useHearts() {
  const [shown, setShown] = useState<readonly Heart[]>([]);
  useEffect(() => {
    if (shown.length === 0) return undefined;
    const timer = setTimeout(() => setShown(shown.slice(1)), HEART_MS);
    return () => clearTimeout(timer);
  }, [shown]);
  return {
    shown,
    add() {
      setShown((hearts) => {
        const id = (hearts.at(-1)?.id ?? 0) + 1;
        return [...hearts, { id, x: ((id * 37) % 60) - 30 }].slice(-MOST);
      });
    },
  };
}

export function Hearts({ hearts }: { hearts: readonly Heart[] }) {
  return (
    <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.hearts}>
      {hearts.map(({ id, x }) => (
        <RisingHeart key={id} x={x} />
      ))}
    </View>
  );
}

function RisingHeart({ x }: { x: number }) {
  const flight = useOnce(HEART_MS, { easing: easeOutQuad });
  const rising = useAnimatedStyle(() => {
    const along = (values: readonly number[]) => interpolate(flight.get(), [0, 0.2, 1], values);
    return {
      opacity: along([0, 1, 0]),
      transform: [
        { translateX: along([x, x, 1.6 * x]) },
        { translateY: along([0, -20, -120]) },
        { scale: along([0.4, 1.1, 0.9]) },
      ],
    };
  });
  return (
    <Animated.Text allowFontScaling={false} style={[styles.heart, rising]}>
      ♥
    </Animated.Text>
  );
}

const styles = StyleSheet.create({
  hearts: { ...StyleSheet.absoluteFill, alignItems: "center", pointerEvents: "none" },
  heart: {
    position: "absolute",
    top: "40%",
    fontSize: TypeSize.heading,
    lineHeight: 26,
    fontWeight: "900",
    color: LaunchColor.gold,
  },
});
