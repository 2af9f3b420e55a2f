import { useRef } from "react";
import type { ScrollView } from "react-native";

import { useReducedMotion } from "./animate";

/** Keeps a chat's newest line in view: give `showEnd` to the scroll view's `onContentSizeChange`. */
export function useChatScroll() {
  const reduced = useReducedMotion();
  const scrollRef = useRef<ScrollView>(null);
  return { scrollRef, showEnd: () => scrollRef.current?.scrollToEnd({ animated: !reduced }) };
}
