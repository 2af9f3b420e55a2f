import { useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";

/** What lies above may still be loading at first, and grow. */
const SETTLING_MS = 3_000;

/** Scrolls, when a screen opens, to what stands `gap` below the view that is given `onLayout`. */
export function useScrollPast(wanted: boolean, gap: number) {
  const scrollRef = useRef<ScrollView>(null);
  const until = useRef<number | null>(null);
  return {
    scrollRef,
    onLayout({ nativeEvent: { layout } }: LayoutChangeEvent) {
      if (!wanted) return;
      until.current ??= Date.now() + SETTLING_MS;
      if (Date.now() > until.current) return;
      // A frame later the content has its new height, too.
      requestAnimationFrame(() => scrollRef.current?.scrollTo({ y: layout.y + layout.height + gap, animated: true }));
    },
    backToTop() {
      until.current &&= 0;
      scrollRef.current?.scrollTo({ y: 0, animated: false });
    },
  };
}
