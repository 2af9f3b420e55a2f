import { useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";

import { useReducedMotion } from "./animate";
import { Spacing } from "./theme";

/**
 * Keeps a chat's newest line in view: give `showEnd` to the scroll view's `onContentSizeChange`. Until somebody has
 * `answered`, the greeting stays where it is. `showFrom` is for the `onLayout` of a line with more below it than fits.
 */
export function useChatScroll(answered: boolean) {
  const reduced = useReducedMotion();
  const scrollRef = useRef<ScrollView>(null);
  return {
    scrollRef,
    showEnd() {
      if (answered) scrollRef.current?.scrollToEnd({ animated: !reduced });
    },
    showFrom: ({ nativeEvent }: LayoutChangeEvent) =>
      scrollRef.current?.scrollTo({ y: Math.max(0, nativeEvent.layout.y - Spacing.two), animated: !reduced }),
  };
}
