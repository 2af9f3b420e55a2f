import { useEffect, useState } from "react";
import { cancelAnimation, Easing, useSharedValue } from "react-native-reanimated";

import { after, inTurn, timing, useReducedMotion } from "@/ui/animate";

const WARM_UP_MS = 250;
const JERKS = 6;
const SHAKES = 18;
const BLINKS = 6;
const PRINTED_MS = 1960;

const times = (count: number, make: (index: number) => number[]) =>
  Array.from({ length: count }).flatMap((_, index) => make(index));

function feeding() {
  const jerk = (index: number) => timing((index + 1) / JERKS, 190, Easing.out(Easing.quad));
  return inTurn(...times(JERKS, (index) => [after(index === 0 ? WARM_UP_MS : 90, jerk(index))]));
}

const shaking = () => after(WARM_UP_MS, inTurn(...times(SHAKES, () => [timing(1, 45), timing(-1, 45)]), timing(0, 60)));
const blinking = () => inTurn(...times(BLINKS, () => [timing(0.25, 160), timing(1, 160)]));

/** One run of the printer: `feed` is the share of the paper that is out, `shake` its swing and `led` its lamp. */
export function usePrinting() {
  const reduced = useReducedMotion();
  const [printed, setPrinted] = useState(reduced);
  if (reduced && !printed) setPrinted(true);
  const feed = useSharedValue(printed ? 1 : 0);
  const shake = useSharedValue(0);
  const led = useSharedValue(1);

  useEffect(() => {
    feed.set(printed ? 1 : feeding());
    shake.set(printed ? 0 : shaking());
    led.set(printed ? 1 : blinking());
    if (printed) return undefined;
    const timer = setTimeout(() => setPrinted(true), PRINTED_MS);
    return () => {
      clearTimeout(timer);
      [feed, shake, led].forEach((value) => cancelAnimation(value));
    };
  }, [printed, feed, shake, led]);

  return { printed, feed, shake, led };
}
