import { useEffect, useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";

const AIR = 8;

/** Scrolls once to a section of a page for each new `request`, as soon as the section's place is known. */
export function useScrollToSection(request: string | null) {
  const scrollRef = useRef<ScrollView>(null);
  const top = useRef(0);
  const pending = useRef(false);

  useEffect(() => {
    if (request === null) return;
    pending.current = top.current === 0;
    if (!pending.current) scrollAbove(scrollRef.current, top.current);
  }, [request]);

  const onSectionLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    top.current = nativeEvent.layout.y;
    if (pending.current) scrollAbove(scrollRef.current, top.current);
    pending.current = false;
  };

  return { scrollRef, onSectionLayout };
}

function scrollAbove(view: ScrollView | null, top: number): void {
  view?.scrollTo({ y: Math.max(0, top - AIR), animated: true });
}
