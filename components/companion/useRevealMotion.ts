import { useEffect, useState } from "react";
import { useSharedValue } from "react-native-reanimated";

import { after, easeOutCubic, inTurn, spring, timing, useReducedMotion } from "@/ui/animate";
import { type RevealTier, SHAKE_MS, shakeAngle } from "@/ui/motionMath";
import { useCycle } from "@/ui/useCycle";

const WAIT_MS = 220;
const TURN_MS = 14_000;

/** The box shakes and glows, and then bursts into the card. Under reduced motion the card is there at once. */
export function useRevealMotion(tier: RevealTier) {
  const reduced = useReducedMotion();
  const [hasBurst, setHasBurst] = useState(false);
  const swing = useSharedValue(0);
  const glow = useSharedValue(reduced ? tier.glow : 0);
  const pop = useSharedValue(reduced ? 1 : 0);
  const flash = useSharedValue(0);
  const burst = useSharedValue(0);
  const spin = useCycle(TURN_MS, { reverse: false, enabled: hasBurst && tier.rays > 0 });

  useEffect(() => {
    if (reduced) {
      glow.set(tier.glow);
      pop.set(1);
      return undefined;
    }
    const shaking = (tier.shakes + 1) * SHAKE_MS;
    const steps = Array.from({ length: tier.shakes }, (_, step) => timing(shakeAngle(step, tier.shakes), SHAKE_MS));
    swing.set(after(WAIT_MS, inTurn(...steps, timing(0, SHAKE_MS))));
    glow.set(after(WAIT_MS, timing(tier.glow, shaking)));
    const timer = setTimeout(() => {
      setHasBurst(true);
      flash.set(inTurn(timing(1, 90), timing(0, 420)));
      pop.set(spring(1, { damping: 11, stiffness: 170 }));
      burst.set(timing(1, 900 + tier.level * 150, easeOutCubic));
    }, WAIT_MS + shaking);
    return () => clearTimeout(timer);
  }, [reduced, tier, swing, glow, pop, flash, burst]);

  return { revealed: hasBurst || reduced, swing, glow, pop, flash, burst, spin };
}
