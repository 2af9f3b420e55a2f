import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from "react-native";
import Animated, { useAnimatedStyle, useDerivedValue } from "react-native-reanimated";

import { easeOutCubic, spring, timing, useFollowing } from "./animate";
import { CheckGlyph } from "./checkGlyph";
import { segment } from "./motionMath";

const DISC_SPRING = { damping: 13, stiffness: 240 };

/** 0 while something is open and 1 once it is done, drawn over `duration` and taken back faster. */
function useDone(done: boolean, duration: number) {
  return useFollowing(done ? 1 : 0, (target) => timing(target, target === 1 ? duration : 180, easeOutCubic));
}

type TickMarkProps = {
  checked: boolean;
  size: number;
  /** The disc's colour. */
  fill: string;
  /** The check mark's colour. */
  ink: string;
  style?: StyleProp<ViewStyle>;
  /** What the circle shows while it isn't ticked. */
  children?: ReactNode;
};

/** A circle that is ticked off. The row that holds it carries the checkbox role and its state. */
export function TickMark({ checked, size, fill, ink, style, children }: TickMarkProps) {
  const on = useDone(checked, 480);
  const disc = useFollowing(checked ? 1 : 0, (target) => spring(target, DISC_SPRING));
  const drawn = useDerivedValue(() => segment(on.get(), 0.25, 1));
  const contentFade = useAnimatedStyle(() => ({ opacity: 1 - segment(on.get(), 0, 0.4) }));
  const pop = useAnimatedStyle(() => ({
    opacity: Math.min(1, 1.4 * disc.get()),
    transform: [{ scale: Math.max(0, disc.get()) }],
  }));
  return (
    <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }, style]}>
      <Animated.View style={contentFade}>{children}</Animated.View>
      <Animated.View style={[styles.disc, { backgroundColor: fill, borderRadius: size / 2 }, pop]} />
      <CheckGlyph size={size} color={ink} progress={drawn} />
    </View>
  );
}

type StrikeTextProps = {
  done: boolean;
  children: ReactNode;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** The line's colour. */
  color: string;
  numberOfLines?: number;
};

/** A text that a line strikes through once it is done. */
export function StrikeText({ done, children, textStyle, style, color, numberOfLines = 1 }: StrikeTextProps) {
  const line = useDone(done, 420);
  const stroke = useAnimatedStyle(() => ({
    opacity: line.get() > 0 ? 1 : 0,
    transform: [{ scaleX: line.get() }],
  }));
  return (
    <View style={style}>
      <View style={styles.words}>
        <Text numberOfLines={numberOfLines} style={textStyle}>
          {children}
        </Text>
        <Animated.View style={[styles.strike, { backgroundColor: color }, stroke]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: "center", justifyContent: "center", overflow: "hidden" },
  disc: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  words: { alignSelf: "flex-start", maxWidth: "100%", justifyContent: "center" },
  strike: {
    position: "absolute",
    top: "54%",
    left: 0,
    right: 0,
    height: 1.5,
    borderRadius: 1,
    pointerEvents: "none",
    transformOrigin: "left",
  },
});
