import { useRef } from "react";
import type { LayoutChangeEvent, NativeScrollEvent, NativeSyntheticEvent, ScrollView } from "react-native";

import { useReducedMotion } from "@/ui/animate";
import { Spacing } from "@/ui/theme";

/** Follows a growing chat towards its end, but never so far that the open question leaves the screen. */
export function useFollowQuestion() {
  const reduced = useReducedMotion();
  const scrollRef = useRef<ScrollView>(null);
  const questionTop = useRef(0);
  const offset = useRef(0);
  const showQuestion = () => scrollRef.current?.scrollTo({ y: questionTop.current, animated: !reduced });

  return {
    onQuestionLayout({ nativeEvent }: LayoutChangeEvent) {
      questionTop.current = Math.max(0, nativeEvent.layout.y - Spacing.two);
      showQuestion();
    },
    scroll: {
      scrollRef,
      scrollEventThrottle: 50,
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        offset.current = nativeEvent.contentOffset.y;
      },
      onContentSizeChange() {
        // Somebody who works further down in a tall answer stays there.
        if (offset.current < questionTop.current) showQuestion();
      },
    },
  };
}
