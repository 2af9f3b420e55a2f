import { Image, type ImageProps } from "expo-image";
import { useFocusEffect } from "expo-router";
import { useCallback } from "react";
import { StyleSheet } from "react-native";
import Animated, { cancelAnimation, Easing, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { useConnectivity } from "@/lib/app/connectivity";
import { endless, inTurn, timing } from "@/ui/animate";

type BreathingArtProps = {
  source: ImageProps["source"];
  width: number;
  height: number;
  /** Where the picture sits in a frame of another shape. */
  anchor?: "center" | "bottom";
};

const breath = (to: number) => timing(to, 2_400, Easing.inOut(Easing.sin));

/** A picture that breathes while its screen is in front. */
export function BreathingArt({ source, width, height, anchor = "center" }: BreathingArtProps) {
  const { active } = useConnectivity();
  const scale = useSharedValue(1);
  useFocusEffect(
    useCallback(() => {
      if (!active) {
        scale.set(1);
        return undefined;
      }
      // Out first: the endless part then begins where each of its rounds does.
      scale.set(inTurn(breath(0.96), endless(breath(1), true)));
      return () => cancelAnimation(scale);
    }, [active, scale]),
  );
  const breathing = useAnimatedStyle(() => ({ transform: [{ scale: scale.get() }] }));
  return (
    <Animated.View aria-hidden pointerEvents="none" style={[{ width, height }, breathing]}>
      <Image
        accessibilityLabel=""
        contentFit="contain"
        contentPosition={anchor}
        source={source}
        style={styles.fill}
        transition={250}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ fill: { width: "100%", height: "100%" } });
