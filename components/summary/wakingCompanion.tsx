import { Image } from "expo-image";
import { StyleSheet } from "react-native";
import Animated, { type SharedValue, useAnimatedStyle } from "react-native-reanimated";

import { useReducedMotion } from "@/ui/animate";
import { buddyPose } from "@/ui/brand";
import { easeOut, segment } from "@/ui/motionMath";

type WakingCompanionProps = {
  clock: SharedValue<number>;
  buddy: string | null;
  /** It wakes up; else it sleeps on. */
  awake: boolean;
};

/** How high and how large the companion hovers before it settles. */
const WAKE_LIFT = 70;
const WAKE_SCALE = 1.5;
const HOP = 16;

export function WakingCompanion({ clock, buddy, awake }: WakingCompanionProps) {
  const still = useReducedMotion();
  const frame = useAnimatedStyle(() => {
    const now = clock.get();
    const away = still ? 0 : 1 - easeOut(segment(now, 0.7, 0.98));
    const hop = still ? 0 : HOP * Math.sin(Math.PI * segment(now, 0.5, 0.66));
    return {
      opacity: segment(now, 0, 0.2),
      transform: [{ translateY: -WAKE_LIFT * away - hop }, { scale: 1 + (WAKE_SCALE - 1) * away }],
    };
  });
  const asleep = useAnimatedStyle(() => ({ opacity: awake ? 1 - segment(clock.get(), 0.42, 0.56) : 1 }));
  const up = useAnimatedStyle(() => ({ opacity: awake ? segment(clock.get(), 0.42, 0.56) : 0 }));

  return (
    <Animated.View aria-hidden style={[styles.frame, frame]}>
      <Animated.View style={[StyleSheet.absoluteFill, asleep]}>
        <Image
          accessibilityLabel=""
          contentFit="contain"
          source={buddyPose("sleeping", buddy).source}
          style={styles.picture}
        />
      </Animated.View>
      <Animated.View style={[StyleSheet.absoluteFill, up]}>
        <Image
          accessibilityLabel=""
          contentFit="contain"
          source={buddyPose("ready", buddy).source}
          style={styles.picture}
        />
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: { position: "absolute", bottom: 0, alignSelf: "center", width: 112, height: 100.8 },
  picture: { flex: 1 },
});
