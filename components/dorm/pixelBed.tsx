import type { ComponentProps, ReactNode } from "react";
import { Platform, StyleSheet, Text, View } from "react-native";
import Animated, { interpolate, useAnimatedStyle } from "react-native-reanimated";

import type { BedSleeper } from "@/lib/dorm/sleeper";
import { useReducedMotion } from "@/ui/animate";
import { NightColor, RevozGold } from "@/ui/tones";
import { useCycle } from "@/ui/useCycle";

import { blanketRects, FOLDED_BLANKET, FRAME, headRects, type Rect } from "./bedRects";

export const BED_W = 18;
export const BED_H = 13;
export const BED_AVATAR = 10;
/** iOS knows no "monospace". */
export const PIXEL_FONT = Platform.OS === "ios" ? "ui-monospace" : "monospace";

const RISE_MS = 2400;
const STAGGER_MS = 530;

/** A place on the grid, as a style. */
export function gridBox(unit: number, x: number, y: number, width: number, height: number) {
  return { position: "absolute", left: x * unit, top: y * unit, width: width * unit, height: height * unit } as const;
}

export function Rects({ rects, unit }: { rects: readonly Rect[]; unit: number }) {
  return rects.map(([x, y, width, height, color], place) => (
    <View key={place} style={[gridBox(unit, x, y, width, height), { backgroundColor: color }]} />
  ));
}

type PixelBedProps = {
  unit: number;
  sleeper: BedSleeper | null;
  /** Lies on the pillow in place of the pixel head. */
  avatar?: ReactNode;
  avatarStyle?: ComponentProps<typeof Animated.View>["style"];
};

export function PixelBed({ unit, sleeper, avatar, avatarStyle }: PixelBedProps) {
  return (
    <View aria-hidden style={{ width: BED_W * unit, height: BED_H * unit }}>
      <Rects rects={FRAME} unit={unit} />
      {sleeper && avatar ? (
        <Animated.View style={[styles.avatar, gridBox(unit, 0.5, -3.5, BED_AVATAR, BED_AVATAR), avatarStyle]}>
          {avatar}
        </Animated.View>
      ) : (
        sleeper && <Rects rects={headRects(sleeper.buddy)} unit={unit} />
      )}
      <Rects rects={sleeper ? blanketRects(sleeper.blanket, Boolean(avatar)) : FOLDED_BLANKET} unit={unit} />
    </View>
  );
}

export function PixelTag({ text, unit }: { text: string; unit: number }) {
  return (
    <View style={[styles.tag, { minHeight: 5 * unit, paddingHorizontal: unit }]}>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.tagText, { fontSize: 3.4 * unit }]}>
        {text}
      </Text>
    </View>
  );
}

type LetterProps = { unit: number; color?: string; /** In points. */ left?: number; top?: number };

export function zStyle({ unit, color = NightColor.muted, left = 8 * unit, top = -2 * unit }: LetterProps) {
  return [styles.letter, { left, top, color, fontSize: 4 * unit, lineHeight: 4.4 * unit }];
}

/** So that the letters of a room don't rise in step. */
export const zDelay = (place: number) => (place * STAGGER_MS) % RISE_MS;

/** A "z" that rises over a bed and fades, again and again. */
export function Zzz({ delay, ...letter }: LetterProps & { delay: number }) {
  const { unit } = letter;
  const reduced = useReducedMotion();
  const time = useCycle(RISE_MS, { delay, reverse: false });
  const rising = useAnimatedStyle(() => {
    const rise = reduced ? 0.5 : 1 - (1 - time.get()) ** 2;
    const drift = interpolate(rise, [0, 0.5, 1], [0, 1.5, 0.5]);
    return {
      opacity: reduced ? 0.8 : interpolate(rise, [0, 0.2, 0.75, 1], [0, 1, 0.8, 0]),
      transform: [{ translateY: -6 * unit * rise }, { translateX: drift * unit }],
    };
  });
  return (
    <Animated.Text aria-hidden allowFontScaling={false} style={[zStyle(letter), rising]}>
      z
    </Animated.Text>
  );
}

const styles = StyleSheet.create({
  avatar: { alignItems: "center", justifyContent: "center" },
  tag: { justifyContent: "center", backgroundColor: RevozGold.gold },
  tagText: { fontFamily: PIXEL_FONT, fontWeight: "900", color: NightColor.onAccent },
  letter: { position: "absolute", fontFamily: PIXEL_FONT, fontWeight: "900" },
});
