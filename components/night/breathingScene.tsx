import { Image, type ImageProps } from "expo-image";
import { useFocusEffect } from "expo-router";
import { type ReactNode, useCallback, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, {
  cancelAnimation,
  Easing,
  FadeIn,
  FadeOut,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";

import { useConnectivity } from "@/lib/app/connectivity";
import { announceQueued } from "@/lib/summary/announceQueued";
import { after, endless, inTurn, spring, timing, useReducedMotion } from "@/ui/animate";
import { Cloud, CLOUD_RATIO, SkyInk } from "@/ui/nightSky";
import { Pressable } from "@/ui/pressable";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { useCompactNight } from "./useCompactNight";

type BreathingSceneProps = {
  /** The sleeping companion; `ratio` is its height over its width. */
  art: { source: ImageProps["source"]; ratio: number };
  night: boolean;
  /** What to do: breathe in, breathe out. */
  cue: readonly [string, string];
  artLabel: string;
  artHint: string;
  /** What the companion says when it is tapped, from turn 0 on. */
  encourage: (turn: number) => string;
  /** Who sleeps beside it. */
  companion?: ReactNode;
};

const LARGEST = 340;
const NARROWEST_SPEECH = 220;
const BUDDY_WIDTH = 0.52;
const CLOUD_WIDTH = 125 / 88;
const CLOUD_SINK = 0.136;

/** The companion asleep amid rings that breathe, and at night guide the breath for a minute. */
export function BreathingScene(props: BreathingSceneProps) {
  const { art, night, cue, artLabel, artHint, encourage, companion } = props;
  const still = useReducedMotion();
  const [box, setBox] = useState(0);
  const compact = useCompactNight();
  const { progress, cueIndex } = useBreath(night);
  const { words, bubble, jelly, poke } = useEncouragement(encourage);

  const width = box * BUDDY_WIDTH;
  const height = width * art.ratio;
  const cloudWidth = width * CLOUD_WIDTH;
  const top = (box - height - cloudWidth * CLOUD_SINK) / 2;
  const cloudTop = top + height + cloudWidth * (CLOUD_SINK - CLOUD_RATIO);
  const speechInset = (box - Math.max(box * 0.86, NARROWEST_SPEECH)) / 2;

  const depth = night ? 0.035 : 0.06;
  const breathing = useAnimatedStyle(() => ({ transform: [{ scale: 1 + 0.035 * progress.get() }] }));
  const squish = useAnimatedStyle(() => ({
    transform: [{ scaleX: 1 + jelly.get() * depth }, { scaleY: 1 - jelly.get() * depth }],
  }));
  const speech = useAnimatedStyle(() => ({
    opacity: bubble.get(),
    transform: [{ translateY: still ? 0 : -4 * (1 - bubble.get()) }],
  }));

  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setBox(Math.min(layout.width, layout.height, LARGEST))}
      style={[styles.scene, compact && styles.compactScene]}
    >
      {box > 0 && (
        <View style={{ width: box, height: box }}>
          {RINGS[night ? "night" : "ready"].map((ring) => (
            <Ring key={ring.ratio} box={box} progress={progress} {...ring} />
          ))}
          <View pointerEvents="none" style={[styles.placed, { left: (box - cloudWidth) / 2, top: cloudTop }]}>
            <Cloud color={SkyInk.cloudNight} width={cloudWidth} />
          </View>
          <Animated.View style={[styles.placed, { left: (box - width) / 2, top, width, height }, breathing]}>
            <Pressable
              accessibilityHint={artHint}
              accessibilityLabel={artLabel}
              accessibilityRole="button"
              onPress={poke}
              style={styles.fill}
            >
              <Animated.View aria-hidden style={[styles.fill, styles.jelly, squish]}>
                <Image accessibilityLabel="" contentFit="contain" source={art.source} style={styles.fill} />
              </Animated.View>
            </Pressable>
          </Animated.View>
          <Animated.View
            aria-hidden
            pointerEvents="none"
            style={[styles.placed, styles.speech, { top: box * 0.05, left: speechInset, right: speechInset }, speech]}
          >
            <View style={styles.bubble}>
              <Text numberOfLines={3} style={styles.words}>
                {words}
              </Text>
            </View>
            <View style={styles.tail} />
          </Animated.View>
          {companion ? (
            <View style={[styles.placed, { right: box * 0.16, bottom: box * 0.16 }]}>{companion}</View>
          ) : null}
        </View>
      )}
      {cueIndex !== null && (
        <Animated.View
          key={cueIndex}
          aria-hidden
          entering={CUE_COMES}
          exiting={CUE_GOES}
          pointerEvents="none"
          style={styles.cue}
        >
          <Text style={styles.cueText}>{cue[cueIndex]}</Text>
        </Animated.View>
      )}
    </View>
  );
}

const HALF_BREATH = { ready: 2_500, night: 3_000 };
/** At night, the breath first comes to rest. */
const LEAD = 800;
const GUIDED = 60_000;
const REST = 2_000;
/** The old cue fades out early and the new one in late, so that they don't overlap. */
const CUE_COMES = FadeIn.duration(1_200).easing(Easing.bezier(0.7, 0, 0.84, 0));
const CUE_GOES = FadeOut.duration(1_200).easing(Easing.bezier(0.16, 1, 0.3, 1));

/** The breath from 0 to 1, and which cue to show, while the screen is in front. */
function useBreath(night: boolean) {
  const still = useReducedMotion();
  const { active } = useConnectivity();
  const progress = useSharedValue(0);
  const [cueIndex, setCueIndex] = useState<0 | 1 | null>(null);

  useFocusEffect(
    useCallback(() => {
      if (!active) return undefined;
      const half = night ? HALF_BREATH.night : HALF_BREATH.ready;
      const lead = night && !still ? LEAD : 0;
      const breath = endless(timing(1, half, Easing.inOut(Easing.sin)), true);
      if (!still) progress.set(lead ? inTurn(timing(0, lead), breath) : breath);

      const timers = !night
        ? []
        : Array.from({ length: Math.ceil(GUIDED / half) }, (_, turn) =>
            setTimeout(() => setCueIndex(turn % 2 ? 1 : 0), lead + turn * half),
          );
      if (night) {
        const rest = () => {
          setCueIndex(null);
          if (!still) progress.set(timing(0, REST));
        };
        timers.push(setTimeout(rest, lead + GUIDED));
      }
      return () => {
        cancelAnimation(progress);
        timers.forEach(clearTimeout);
        setCueIndex(null);
      };
    }, [active, night, still, progress]),
  );
  return { progress, cueIndex };
}

function useEncouragement(encourage: BreathingSceneProps["encourage"]) {
  const still = useReducedMotion();
  const [turn, setTurn] = useState(0);
  const [words, setWords] = useState<string | null>(null);
  const bubble = useSharedValue(0);
  const jelly = useSharedValue(0);

  const poke = () => {
    const text = encourage(turn);
    setTurn(turn + 1);
    setWords(text);
    announceQueued(text);
    bubble.set(inTurn(timing(1, 260), after(3_000, timing(0, 500))));
    if (still) return;
    const back = spring(0, { damping: 6, stiffness: 160, mass: 0.8 });
    jelly.set(inTurn(timing(1, 140, Easing.out(Easing.quad)), back));
  };
  return { words, bubble, jelly, poke };
}

type RingLook = {
  /** Its diameter as a share of the scene's side. */
  ratio: number;
  /** At rest and at full breath. */
  scale: [number, number];
  opacity: [number, number];
  fill?: boolean;
};

const RINGS: Record<"ready" | "night", RingLook[]> = {
  ready: [
    { ratio: 1, scale: [0.95, 1], opacity: [0.35, 0.8] },
    { ratio: 0.8, scale: [0.96, 1], opacity: [0.5, 0.95] },
    { ratio: 0.6, scale: [0.97, 1.02], opacity: [0.7, 1], fill: true },
  ],
  night: [
    { ratio: 1, scale: [0.93, 1], opacity: [0.2, 0.5] },
    { ratio: 0.8, scale: [0.95, 1], opacity: [0.3, 0.6] },
    { ratio: 0.6, scale: [0.96, 1.03], opacity: [0.45, 0.7], fill: true },
  ],
};

type RingProps = RingLook & { box: number; progress: SharedValue<number> };

function Ring({ box, ratio, progress, scale, opacity, fill }: RingProps) {
  const breathing = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 1], opacity),
    transform: [{ scale: interpolate(progress.get(), [0, 1], scale) }],
  }));
  const side = box * ratio;
  const inset = (box - side) / 2;
  const place = { left: inset, top: inset, width: side, height: side, borderRadius: side / 2 };
  return <Animated.View pointerEvents="none" style={[styles.ring, place, fill && styles.filled, breathing]} />;
}

const BUBBLE = "#3B2B58";

const styles = StyleSheet.create({
  scene: {
    flexGrow: 1,
    flexBasis: 0,
    minHeight: 170,
    marginVertical: 12,
    alignItems: "center",
    justifyContent: "center",
  },
  fill: { width: "100%", height: "100%" },
  placed: { position: "absolute" },
  ring: { position: "absolute", borderWidth: 1, borderColor: "rgba(201,182,218,0.22)" },
  filled: { backgroundColor: "rgba(201,182,218,0.06)" },
  jelly: { transformOrigin: "50% 85%" },
  speech: { alignItems: "center" },
  bubble: {
    maxWidth: 260,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 18,
    backgroundColor: BUBBLE,
  },
  words: { ...Type.caption, color: NightColor.ink, textAlign: "center" },
  tail: {
    width: 12,
    height: 12,
    marginTop: -7,
    borderRadius: 2,
    backgroundColor: BUBBLE,
    transform: [{ rotate: "45deg" }],
  },
  cue: { position: "absolute", bottom: -6, left: 0, right: 0, alignItems: "center" },
  cueText: { ...Type.subheading, color: NightColor.accent, letterSpacing: 2 },
  compactScene: { minHeight: 104, marginVertical: 6 },
});
