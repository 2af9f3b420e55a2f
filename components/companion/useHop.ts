import { useEffect } from "react";
import { Easing, useAnimatedStyle, useSharedValue } from "react-native-reanimated";

import { after, inTurn, spring, timing, useReducedMotion } from "@/ui/animate";

/** How long a companion's joy lasts. */
export const HOP_MS = 900;

const CROUCH = 90;
const UP = Easing.out(Easing.quad);
const DOWN = Easing.in(Easing.quad);

/** A crouch, a jump and a smaller one among sparks for each new cheer; nothing moves under reduced motion. */
export function useHop(cheers: number) {
  const reduced = useReducedMotion();
  const height = useSharedValue(0);
  // 1 is pressed flat, below 0 it stretches.
  const squash = useSharedValue(0);
  const sparks = useSharedValue(0);

  useEffect(() => {
    if (reduced || cheers === 0) return;
    const jump = inTurn(timing(30, 190, UP), timing(0, 170, DOWN), timing(10, 110, UP), timing(0, 100, DOWN));
    height.set(after(CROUCH, jump));
    squash.set(
      inTurn(
        timing(1, CROUCH),
        timing(-0.6, 120),
        timing(0, 240),
        spring(0, { damping: 9, stiffness: 260, velocity: 9 }),
      ),
    );
    sparks.set(0);
    sparks.set(after(CROUCH, timing(1, 700, Easing.out(Easing.cubic))));
  }, [reduced, cheers, height, squash, sparks]);

  const body = useAnimatedStyle(() => ({
    transform: [{ translateY: -height.get() }, { scaleX: 1 + 0.07 * squash.get() }, { scaleY: 1 - 0.1 * squash.get() }],
  }));
  return { body, sparks };
}
