import { useEffect, useState } from "react";
import { Keyboard, StyleSheet } from "react-native";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { FullWindowOverlay } from "react-native-screens";
import { scheduleOnRN } from "react-native-worklets";

import { ModalLayer } from "./modalLayer";
import type { TopLayerProps } from "./types";

const FADE = 200;

export function TopLayer(props: TopLayerProps) {
  // A layer over the whole window stays above whatever the system presents while it shows.
  return props.shares ? <ModalLayer {...props} /> : <WindowLayer {...props} />;
}

/**
 * A modal of this platform can't stand above a screen that is itself presented as one, and while it closes no share
 * sheet can open. A layer over the whole window can do both.
 */
function WindowLayer({ visible, onBack, children }: TopLayerProps) {
  const [mounted, setMounted] = useState(visible);
  const opacity = useSharedValue(0);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  if (visible && !mounted) setMounted(true);

  useEffect(() => {
    if (visible) Keyboard.dismiss();
    opacity.set(
      withTiming(visible ? 1 : 0, { duration: FADE }, (finished) => {
        if (finished && !visible) scheduleOnRN(setMounted, false);
      }),
    );
  }, [visible, opacity]);

  if (!mounted) return null;
  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={visible}>
      <Animated.View
        onAccessibilityEscape={onBack}
        pointerEvents={visible ? "auto" : "none"}
        style={[StyleSheet.absoluteFill, fade]}
      >
        {children}
      </Animated.View>
    </FullWindowOverlay>
  );
}
