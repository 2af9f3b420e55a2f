import { createContext, type ReactNode, type Ref, useContext, useImperativeHandle, useRef } from "react";
import { ScrollView, type ScrollViewProps, type Text, type View } from "react-native";

import { useReducedMotion } from "./animate";
import { useScrollReach } from "./scrollReach";
import { useLatestCallback } from "./useLatestCallback";

/** What shows after a reveal beyond the revealed view itself. */
const REVEAL_MARGIN = 16;

// The library's types leave it out.
type ScrollerWithContent = ScrollView & { getInnerViewRef(): View | null };

type Reveal = (view: View | Text | null) => void;

const revealNothing: Reveal = () => undefined;

const RevealContext = createContext(revealNothing);

/** Scrolls the surrounding area just so far that a view of it can be seen. */
export const useReveal = () => useContext(RevealContext);

/** What stands above a screen doesn't move the screen. */
export function OwnLayer({ children }: { children: ReactNode }) {
  return <RevealContext value={revealNothing}>{children}</RevealContext>;
}

type ScrollAreaProps = ScrollViewProps & { ref?: Ref<ScrollView> };

/** A `ScrollView` that keyboard and mouse can scroll, too, and that moves to what its content wants seen. */
export function ScrollArea({ ref, ...scroll }: ScrollAreaProps) {
  const area = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => area.current!);
  useScrollReach(area, scroll.horizontal);
  const outer = useReveal();
  const animated = !useReducedMotion();
  const inner = useLatestCallback((view: View | Text | null) =>
    revealIn(area.current as ScrollerWithContent, view, animated),
  );
  return (
    <RevealContext value={scroll.horizontal ? outer : inner}>
      <ScrollView ref={area} {...scroll} />
    </RevealContext>
  );
}

/** For a list's `renderScrollComponent`. */
export const renderScrollArea = (scroll: ScrollViewProps) => <ScrollArea {...scroll} />;

function revealIn(area: ScrollerWithContent | null, view: View | Text | null, animated: boolean) {
  const content = area?.getInnerViewRef();
  if (!view || !content) return;
  view.measureLayout(content, (_left, top, _width, height) => {
    view.measureInWindow((_viewX, viewY) => {
      area?.getNativeScrollRef()?.measureInWindow((_areaX, areaY, _areaWidth, areaHeight) => {
        const scrolled = top - (viewY - areaY);
        const highest = top - REVEAL_MARGIN;
        const lowest = top + height + REVEAL_MARGIN - areaHeight;
        if (scrolled < lowest || scrolled > highest)
          area.scrollTo({ y: Math.max(0, scrolled > highest ? highest : Math.min(lowest, highest)), animated });
      });
    });
  });
}
