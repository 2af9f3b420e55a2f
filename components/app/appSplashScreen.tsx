import { Image } from "expo-image";
import * as SplashScreen from "expo-splash-screen";
import { StatusBar } from "expo-status-bar";
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import Animated, { cancelAnimation, useAnimatedStyle, useSharedValue } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";

import { timing } from "@/ui/animate";

const FADE_MS = 450;

/**
 * Takes over from the system's splash without a gap, stays until `ready` and then fades, once: the same
 * overlay never comes back.
 */
export function AppSplashScreen({ ready }: { ready: boolean }) {
  const [laidOut, setLaidOut] = useState(false);
  const [pictured, setPictured] = useState(false);
  const [alone, setAlone] = useState(false);
  const [visible, setVisible] = useState(true);
  const opacity = useSharedValue(1);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  const covering = laidOut && pictured;
  useEffect(() => {
    if (!covering) return undefined;
    let frame = 0;
    let gone = false;
    const onNextFrame = (then: () => void) => {
      if (!gone) frame = requestAnimationFrame(then);
    };
    // The system's splash takes two frames to disappear.
    const hidden = () => onNextFrame(() => onNextFrame(() => setAlone(true)));
    SplashScreen.hideAsync().then(hidden, hidden);
    return () => {
      gone = true;
      cancelAnimationFrame(frame);
    };
  }, [covering]);

  useEffect(() => {
    if (!ready || !alone) return undefined;
    opacity.set(
      timing(0, FADE_MS, undefined, (finished) => {
        "worklet";
        if (finished) scheduleOnRN(setVisible, false);
      }),
    );
    return () => cancelAnimation(opacity);
  }, [ready, alone, opacity]);

  if (!visible) return null;
  return (
    <Animated.View
      aria-hidden
      pointerEvents={ready ? "none" : "auto"}
      style={[styles.cover, fade]}
      onLayout={() => setLaidOut(true)}
    >
      <StatusBar style="light" />
      <Image
        source={require("@/assets/brand/splash.png")}
        accessibilityLabel=""
        cachePolicy="none"
        contentFit="cover"
        transition={0}
        style={styles.picture}
        onDisplay={() => setPictured(true)}
        onError={() => setPictured(true)}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, zIndex: 1000, backgroundColor: "#1B1A22" },
  picture: { flex: 1 },
});

SplashScreen.setOptions({ duration: 0 });
