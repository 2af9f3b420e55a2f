import { Image } from "expo-image";
import { useEffect, useRef } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, {
  cancelAnimation,
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";

import { Arriving } from "@/components/summary/arriving";
import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import { buddyName } from "@/lib/companion/voice";
import type { BuddyId } from "@/lib/night/types";
import { divert, timing, useReducedMotion } from "@/ui/animate";
import { buddyPose } from "@/ui/brand";
import { noFocusRing } from "@/ui/focusRing";
import { segment } from "@/ui/motionMath";
import { Cloud, SkyInk } from "@/ui/nightSky";
import { Pressable } from "@/ui/pressable";
import { NightColor } from "@/ui/tones";
import { Type, TypeWeight } from "@/ui/type";
import { useLatestCallback } from "@/ui/useLatestCallback";

type NightEntranceProps = {
  /** The sky's night amount; the entrance brings it to 1. */
  night: SharedValue<number>;
  /** The opacity of what the entrance covers. */
  content: SharedValue<number>;
  buddy: BuddyId | null;
  onDone: () => void;
};

const LENGTH = { moving: 3200, still: 1900 };
const CONTENT_BACK_AT = 0.74;
const SKIP = 380;

/** Night falls, and the companion settles on its cloud. */
export function NightEntrance({ night, content, buddy, onDone }: NightEntranceProps) {
  const { t } = useI18n();
  const still = useReducedMotion();
  const clock = useSharedValue(0);
  const timers = useRef<{ back?: ReturnType<typeof setTimeout>; done: ReturnType<typeof setTimeout>[] }>({ done: [] });
  const done = useLatestCallback(onDone);

  useEffect(() => {
    const length = still ? LENGTH.still : LENGTH.moving;
    const waiting = timers.current;
    content.set(timing(0, 260));
    night.set(timing(1, still ? 500 : 1500, Easing.inOut(Easing.cubic)));
    clock.set(timing(1, length, Easing.linear));
    waiting.back = setTimeout(() => content.set(timing(1, 650)), CONTENT_BACK_AT * length);
    waiting.done.push(setTimeout(done, length));
    return () => {
      clearTimeout(waiting.back);
      waiting.done.splice(0).forEach(clearTimeout);
      cancelAnimation(clock);
    };
  }, [still, night, content, clock, done]);

  const skip = () => {
    clearTimeout(timers.current.back);
    timers.current.done.push(setTimeout(done, SKIP));
    for (const value of [night, content, clock]) divert(value, timing(1, SKIP));
  };

  const scene = useAnimatedStyle(() => ({ opacity: 1 - segment(clock.get(), 0.76, 1) }));
  const snore = useAnimatedStyle(() => {
    const z = segment(clock.get(), 0.48, 0.74);
    return { opacity: 0.85 * Math.sin(Math.PI * z), transform: [{ translateY: still ? 0 : -18 * z }] };
  });
  const hint = useAnimatedStyle(() => ({ opacity: 0.5 * segment(clock.get(), 0.2, 0.36) }));

  const pose = buddyPose("sleeping", buddy);
  const title = t("skyNightTitle");
  const line = t("skyNightLine", { value0: buddyName(buddy) });
  return (
    <Animated.View style={[StyleSheet.absoluteFill, scene]}>
      <Pressable
        accessibilityHint={t("skyTapToSkip")}
        accessibilityLabel={spokenSentences([title, line])}
        accessibilityRole="button"
        onPress={skip}
        style={styles.page}
      >
        <View style={styles.stage}>
          <Arriving clock={clock} from={0.06} to={0.5} x={-200} opacity={[0, 0.9]} style={styles.leftCloud}>
            <Cloud color={SkyInk.cloudNight} width={170} />
          </Arriving>
          <Arriving clock={clock} from={0.12} to={0.56} x={200} opacity={[0, 0.8]} style={styles.rightCloud}>
            <Cloud color={SkyInk.cloudNight} width={130} />
          </Arriving>
          <Arriving clock={clock} from={0.1} to={0.45} y={60} style={styles.bed}>
            <Cloud color={SkyInk.cloudNight} width={250} />
          </Arriving>
          <Arriving clock={clock} from={0.22} to={0.58} y={-46} scale={1.08} style={styles.sleeper}>
            <Image
              accessibilityLabel=""
              contentFit="contain"
              source={pose.source}
              style={{ width: 176, aspectRatio: pose.aspect }}
            />
          </Arriving>
          <Animated.Text aria-hidden style={[styles.snore, snore]}>
            z z
          </Animated.Text>
        </View>
        <Arriving clock={clock} from={0.32} to={0.56} y={10} style={styles.words}>
          <Text style={styles.title}>{title}</Text>
          <Text numberOfLines={3} style={styles.line}>
            {line}
          </Text>
        </Arriving>
        <Animated.Text style={[styles.hint, hint]}>{t("skyTapToSkip")}</Animated.Text>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", paddingHorizontal: 32, ...noFocusRing },
  stage: { width: 300, height: 230, alignItems: "center", justifyContent: "flex-end" },
  leftCloud: { position: "absolute", left: -40, top: 18 },
  rightCloud: { position: "absolute", right: -24, top: 64 },
  bed: { position: "absolute", bottom: 0 },
  sleeper: { position: "absolute", bottom: 34 },
  snore: {
    position: "absolute",
    top: 24,
    right: 60,
    color: NightColor.accent,
    fontSize: 18,
    fontWeight: TypeWeight.strong,
    letterSpacing: 4,
  },
  words: { alignItems: "center", gap: 8, marginTop: 28 },
  title: { ...Type.title, color: NightColor.ink, textAlign: "center" },
  line: { ...Type.body, maxWidth: 320, color: NightColor.muted, textAlign: "center" },
  hint: { ...Type.micro, position: "absolute", bottom: 56, color: NightColor.ink, letterSpacing: 1 },
});
