import { Image } from "expo-image";
import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, {
  FadeOut,
  type SharedValue,
  useAnimatedStyle,
  useFrameCallback,
  useSharedValue,
} from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { clamp } from "@/lib/numbers/clamp";
import { announce } from "@/ui/announce";
import { LaunchColor, Pop, Reveal, useLaunchMotion, useLean, useSquish, useSway, Zzz } from "@/ui/motionKit";
import { Pressable } from "@/ui/pressable";
import { Type } from "@/ui/type";

import { HoldButton } from "./holdButton";
import { LaunchHeading, LaunchSub } from "./launchText";
import { useBeatWidth } from "./useBeatWidth";

const TALK = ["lfxTalk1", "lfxTalk2", "lfxTalk3", "lfxTalk4", "lfxTalk5"] as const;
const TALK_MS = 1600;
const DUO_WIDTH = 334;
const DUO_RATIO = 0.506;

type HookBeatProps = {
  /** From 0 to 1: how far a hold has sent them to sleep. */
  sleepy: SharedValue<number>;
  holding: boolean;
  onHold(started: boolean): void;
  onTap(): void;
  /** The hold has gone all the way. */
  onFull(): void;
};

/** The two companions asleep: poke them, and they talk in their sleep; hold the button, and drift off with them. */
export function HookBeat({ sleepy, holding, onHold, onTap, onFull }: HookBeatProps) {
  const { t } = useI18n();
  const squish = useSquish();
  const [pokes, setPokes] = useState(0);
  const drifting = useAnimatedStyle(() => ({ opacity: clamp((sleepy.get() - 0.3) / 0.15, 0, 1) }));

  const poke = () => {
    squish.jelly();
    setPokes(pokes + 1);
    onTap();
  };
  return (
    <>
      <LaunchHeading lines={[t("lfxHookTitle1"), t("lfxHookTitle2")]} />
      <LaunchSub text={t("lfxHookSub")} />
      <View style={styles.stage}>
        <SleepingPair sleepy={sleepy} squish={squish.style} onPoke={poke} />
        <SleepTalk pokes={pokes} />
        <Animated.View aria-hidden importantForAccessibility="no-hide-descendants" style={[styles.letters, drifting]}>
          <Zzz left="34%" top="22%" size={22} />
          <Zzz left="66%" top="18%" size={18} delay={800} />
          <Zzz left="50%" top="14%" size={15} delay={1400} />
        </Animated.View>
      </View>
      <Reveal delay={700}>
        <HoldButton sleepy={sleepy} holding={holding} onHold={onHold} onFull={onFull} />
      </Reveal>
    </>
  );
}

type SleepingPairProps = {
  sleepy: SharedValue<number>;
  squish: ReturnType<typeof useSquish>["style"];
  onPoke(): void;
};

function SleepingPair({ sleepy, squish, onPoke }: SleepingPairProps) {
  const { t } = useI18n();
  const width = Math.min(DUO_WIDTH, useBeatWidth());
  const lean = useLean();
  const sway = useSway(4200);
  const breath = useSlowingBreath(sleepy);
  return (
    <Animated.View style={lean}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t("lfxDuoAlt")}
        accessibilityHint={t("lfxDuoA11y")}
        onPress={onPoke}
      >
        <Animated.View style={squish}>
          <Animated.View style={sway}>
            <Animated.View style={breath}>
              <Image
                accessibilityLabel=""
                contentFit="contain"
                source={require("@/assets/cast/duo-sleeping.png")}
                style={{ width, height: width * DUO_RATIO }}
              />
            </Animated.View>
          </Animated.View>
        </Animated.View>
      </Pressable>
    </Animated.View>
  );
}

const BREATH_MS = 4500;
const SLEEPY_BREATH_MS = 7500;

/** Breathes once in 4.5 s, and slower the sleepier they are. The phase accumulates, so a new pace causes no jump. */
function useSlowingBreath(sleepy: SharedValue<number>) {
  const { live } = useLaunchMotion();
  const phase = useSharedValue(0);
  const frames = useFrameCallback(({ timeSincePreviousFrame }) => {
    const passed = Math.min(64, timeSincePreviousFrame ?? 16);
    const period = BREATH_MS + (SLEEPY_BREATH_MS - BREATH_MS) * sleepy.get();
    phase.set((phase.get() + passed / period) % 1);
  }, false);
  useEffect(() => {
    frames.setActive(live);
    return () => frames.setActive(false);
  }, [frames, live]);

  const style = useAnimatedStyle(() => {
    const breath = (1 - Math.cos(2 * Math.PI * phase.get())) / 2;
    return { transform: [{ translateY: -3 * breath }, { scale: 1 + 0.045 * breath }] };
  });
  return [styles.breathing, style];
}

/** What they mumble after each poke, in turn. */
function SleepTalk({ pokes }: { pokes: number }) {
  const { t } = useI18n();
  const [heard, setHeard] = useState(0);
  const line = TALK[(pokes - 1) % TALK.length];
  const text = line && t(line);

  useEffect(() => {
    if (!text) return undefined;
    announce(text);
    const timer = setTimeout(() => setHeard(pokes), TALK_MS);
    return () => clearTimeout(timer);
  }, [pokes, text]);

  if (!text || heard === pokes) return null;
  return (
    <Animated.View key={pokes} aria-hidden exiting={FadeOut.duration(200)} style={styles.talk}>
      <Pop damping={12} style={styles.bubble}>
        <View style={styles.tail} />
        <Text numberOfLines={1} style={styles.mumble}>
          {text}
        </Text>
      </Pop>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  stage: { flexGrow: 1, minHeight: 180, alignItems: "center", justifyContent: "center" },
  breathing: { transformOrigin: "50% 85%" },
  letters: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  talk: { position: "absolute", top: "18%", left: "4%", right: "4%", alignItems: "center", pointerEvents: "none" },
  bubble: {
    maxWidth: "100%",
    paddingHorizontal: 16,
    paddingVertical: 9,
    borderRadius: 18,
    backgroundColor: LaunchColor.ink,
  },
  tail: {
    position: "absolute",
    bottom: -4,
    left: "50%",
    width: 12,
    height: 12,
    marginLeft: -6,
    borderRadius: 2,
    backgroundColor: LaunchColor.ink,
    transform: [{ rotate: "45deg" }],
  },
  mumble: { ...Type.captionStrong, color: LaunchColor.page },
});
