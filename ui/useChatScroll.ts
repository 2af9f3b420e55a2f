import { useRef } from "react";
import type { ScrollView } from "react-native";

import { useReducedMotion } from "./animate";

/**
 * Keeps a chat's newest line in view: give `showEnd` to the scroll view's `onContentSizeChange`. Until somebody has
 * `answered`, the greeting stays where it is.
 */
export function useChatScroll(answered: boolean) {
  const reduced = useReducedMotion();
  const scrollRef = useRef<ScrollView>(null);
  return {
    scrollRef,
    showEnd() {
      if (answered) scrollRef.current?.scrollToEnd({ animated: !reduced });
    },
  };
}
