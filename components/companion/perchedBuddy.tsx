import { Image } from "expo-image";
import { useContext, useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { nextLine, perchLayout } from "@/lib/companion/perch";
import { after, divert, inTurn, timing, useReducedMotion } from "@/ui/animate";
import { announce } from "@/ui/announce";
import { buddyArt, ChosenBuddy } from "@/ui/brand";
import { Pressable } from "@/ui/pressable";
import { DayColor, NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { type PerchMood, usePerchMotion } from "./usePerchMotion";

const BUBBLE_MS = 2400;
const BUBBLE_WIDTH = 220;

const BUBBLE_COLORS = {
  night: { fill: NightColor.card, edge: "#4A3870", ink: NightColor.ink },
  day: { fill: DayColor.card, edge: NightColor.lavender, ink: NightColor.lightInk },
} as const;

type Side = "left" | "right";

type PerchedBuddyProps = {
  size?: number;
  surface?: keyof typeof BUBBLE_COLORS;
  side?: Side;
  inset?: number;
  /** What taps go through, in order. */
  lines: readonly string[];
  /** Said at once, but never twice in a row. */
  say?: string | null;
  mood?: PerchMood;
  /** Every new value but 0 is one hop. */
  hop?: number;
  label: string;
};

/** An object, so that a line shows again when it is said twice. */
type Speech = { text: string };

/** The mascot on the top edge of a card. Its host wraps both in a box with `perchLayout(size).rise` free at the top. */
export function PerchedBuddy(props: PerchedBuddyProps) {
  const { size = 56, surface = "night", side = "right", inset = 18, lines, say, mood = "idle", hop = 0, label } = props;
  const buddyId = useContext(ChosenBuddy);
  const motion = usePerchMotion(mood, hop);
  const [line, setLine] = useState(-1);
  const [hostText, setHostText] = useState<string | null>(null);
  const [speech, setSpeech] = useState<Speech | null>(null);

  if (say && say !== hostText) {
    setHostText(say);
    setSpeech({ text: say });
  }

  const poke = () => {
    const next = nextLine(line, lines.length);
    const text = lines[next];
    if (text === undefined) return;
    setLine(next);
    setSpeech({ text });
    motion.squash();
  };

  const square = { width: size, height: size };
  return (
    <View style={[styles.perch, square, { top: perchLayout(size).top, [side]: inset }]}>
      <Bubble side={side} size={size} speech={speech} surface={surface} />
      <Pressable accessibilityLabel={label} accessibilityRole="button" onPress={poke}>
        <Animated.View style={[{ transformOrigin: [size / 2, size * 0.8, 0] }, motion.style]}>
          <Image
            accessibilityIgnoresInvertColors
            accessibilityLabel=""
            cachePolicy="memory-disk"
            contentFit="contain"
            source={buddyArt(buddyId)}
            style={square}
          />
        </Animated.View>
      </Pressable>
    </View>
  );
}

type BubbleProps = { speech: Speech | null; size: number; side: Side; surface: keyof typeof BUBBLE_COLORS };

function Bubble({ speech, size, side, surface }: BubbleProps) {
  const reduced = useReducedMotion();
  const bubble = useSharedValue(0);

  useEffect(() => {
    if (!speech) return;
    announce(speech.text);
    divert(bubble, inTurn(timing(1, 180), after(BUBBLE_MS, timing(0, 240))));
  }, [speech, bubble]);

  const shown = useAnimatedStyle(() => ({
    opacity: bubble.get(),
    transform: [{ scale: reduced ? 1 : 0.86 + 0.14 * bubble.get() }],
  }));
  const { fill, edge, ink } = BUBBLE_COLORS[surface];
  const face = { backgroundColor: fill, borderColor: edge };
  const place = { bottom: perchLayout(size).overlap + 8, [side]: size - 4 };

  return (
    <View aria-hidden style={[styles.room, place, side === "right" && styles.roomAtRight]}>
      <Animated.View style={[styles.bubble, face, shown]}>
        <Text numberOfLines={2} style={[Type.microStrong, { color: ink }]}>
          {speech?.text}
        </Text>
        <View style={[styles.tail, face, { [side]: 10 }]} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  perch: { position: "absolute", zIndex: 2, pointerEvents: "box-none" },
  // A width of its own, or the figure's square would squeeze the text.
  room: { position: "absolute", width: BUBBLE_WIDTH, alignItems: "flex-start", pointerEvents: "none" },
  roomAtRight: { alignItems: "flex-end" },
  bubble: { maxWidth: BUBBLE_WIDTH, paddingHorizontal: 10, paddingVertical: 6, borderRadius: 14, borderWidth: 1 },
  tail: {
    position: "absolute",
    bottom: -4,
    width: 8,
    height: 8,
    borderRightWidth: 1,
    borderBottomWidth: 1,
    transform: [{ rotate: "45deg" }],
  },
});
