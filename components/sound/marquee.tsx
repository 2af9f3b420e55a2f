import { useFocusEffect } from "expo-router";
import { useCallback, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { cancelAnimation, Easing, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { useConnectivity } from "@/lib/app/connectivity";
import { endless, timing, useReducedMotion } from "@/ui/animate";
import { spokenAs } from "@/ui/spoken";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

const GAP = 32;
const POINTS_PER_SECOND = 28;

/** One line that runs by like a ticker, or stands still and is cut off under reduced motion. */
export function Marquee({ text }: { text: string }) {
  const reduced = useReducedMotion();
  const color = { color: usePalette().text };
  const { active } = useConnectivity();
  const [width, setWidth] = useState(0);
  const offset = useSharedValue(0);
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));

  useFocusEffect(
    useCallback(() => {
      offset.set(0);
      if (reduced || !active || width === 0) return undefined;
      const pass = width + GAP;
      offset.set(endless(timing(-pass, (pass / POINTS_PER_SECOND) * 1000, Easing.linear)));
      return () => cancelAnimation(offset);
    }, [offset, reduced, active, width]),
  );

  if (reduced) {
    return (
      <Text numberOfLines={1} style={[styles.text, color, styles.window]}>
        {text}
      </Text>
    );
  }
  return (
    <View {...spokenAs(text)} style={styles.window}>
      <Animated.View aria-hidden style={[styles.track, moved]}>
        <Text
          numberOfLines={1}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
          style={[styles.text, color, styles.copy]}
        >
          {text}
        </Text>
        <Text numberOfLines={1} style={[styles.text, color, styles.copy]}>
          {text}
        </Text>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, minWidth: 0, overflow: "hidden" },
  // Wide enough for both copies: a text is never wider than the row that it stands in.
  track: { flexDirection: "row", gap: GAP, width: 4000 },
  copy: { flexShrink: 0 },
  text: { ...Type.caption, fontVariant: ["tabular-nums"] },
});
