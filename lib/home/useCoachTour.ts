import { type RefObject, useEffect, useState } from "react";
import { type ScrollView, useWindowDimensions, type View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { open } from "@/lib/app/navigation";

import { type CoachSpot, HOME_COACH_STEPS, tabSpotlight } from "./coachSteps";

/** Two frames, for the scroll to arrive. */
const MEASURE_AFTER_MS = 32;
/** As a share of the window's height; the card fits above. */
const START_BUTTON_AT = 0.65;

function grown({ x, y, width, height }: CoachSpot, by: number): CoachSpot {
  return { x: x - by, y: y - by, width: width + 2 * by, height: height + 2 * by };
}

export type CoachTourProps = Record<"nightRef" | "announceRef" | "sleepRef", RefObject<View | null>> & {
  active: boolean;
  scrollRef: RefObject<ScrollView | null>;
  /** Changes whenever home is laid out anew, which moves what is spotlighted. */
  layout: unknown;
  onFinished(): void;
};

export function useCoachTour({
  active,
  scrollRef,
  nightRef,
  announceRef,
  sleepRef,
  layout,
  onFinished,
}: CoachTourProps) {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const [index, setIndex] = useState(0);
  const [held, setHeld] = useState<CoachSpot | null>(null);
  const step = HOME_COACH_STEPS[index] ?? HOME_COACH_STEPS[0];
  const { id } = step;
  const spot = id === "welcome" ? null : (tabSpotlight(id, { width, height }, insets) ?? held);

  useEffect(() => {
    if (!active || (id !== "night" && id !== "announce" && id !== "sleep")) return undefined;
    const target = { night: nightRef, announce: announceRef, sleep: sleepRef }[id];
    let current = true;
    let timer: ReturnType<typeof setTimeout>;
    const measureAt = (offset: number, measured: (box: CoachSpot) => void) => {
      scrollRef.current?.scrollTo({ y: offset, animated: false });
      timer = setTimeout(() => {
        target.current?.measureInWindow((x, y, across, down) => {
          if (current && across > 0 && down > 0) measured({ x, y, width: across, height: down });
        });
      }, MEASURE_AFTER_MS);
    };
    measureAt(0, (box) => {
      if (id !== "sleep") return setHeld(grown(box, 8));
      // Not to the very end, where the cards below it would push the button out of a low window.
      measureAt(Math.max(0, box.y - START_BUTTON_AT * height), (button) => setHeld(grown(button, 6)));
    });
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [active, id, width, height, layout, scrollRef, nightRef, announceRef, sleepRef]);

  const move = (to: number) => {
    // The ring stays where it is until the next element is measured.
    setHeld(spot);
    setIndex(Math.max(0, to));
  };
  const next = () => {
    if (id !== "sleep") return move(index + 1);
    onFinished();
    open("/sleep");
  };
  return { step, index, spot, next, previous: () => move(index - 1) };
}

export type CoachTour = ReturnType<typeof useCoachTour>;
