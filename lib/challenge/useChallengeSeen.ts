import { useEffect, useState } from "react";

import { useIdentity } from "@/lib/account/auth";
import { useRecord } from "@/lib/account/useRecord";
import { useReducedMotion } from "@/ui/animate";

import { challengeSeenStore, seenStart } from "./challengeSeen";
import { crossedMilestone, type Milestone, nightsDone } from "./milestones";

const MOVE_DELAY_MS = 420;

type SeenInput = { attempt: string | null; current: number; days: number; focused: boolean };

/** `ready` is false while the stored count is still being read. */
export type SeenCount = { shown: number; from: number; milestone: Milestone | null; ready: boolean };

type Move = Omit<SeenCount, "ready"> & { key: string };

/** Shows the count that the user last saw, and moves it to the current one in front of them. */
export function useChallengeSeen({ attempt, current, days, focused }: SeenInput): SeenCount {
  const key = `${useIdentity()}|${attempt}|${days}`;
  const reduced = useReducedMotion();
  const { status, value: stored, update } = useRecord(challengeSeenStore);
  const [lastMove, setMove] = useState<Move | null>(null);
  const move = lastMove?.key === key ? lastMove : null;
  const nights = nightsDone(current, days);
  const ready = attempt === null || status !== "loading";
  const shown = move?.shown ?? seenStart(stored, attempt, nights, days);

  // A milestone is celebrated on one visit only.
  if (!focused && move && (move.from !== shown || move.milestone))
    setMove({ key, shown, from: shown, milestone: null });

  useEffect(() => {
    if (attempt === null || !ready || !focused) return undefined;
    const save = () =>
      update((seen) => (seen?.attempt === attempt && seen.nights === nights ? seen : { attempt, nights }))
        // Unsaved, the count only moves once more after a restart.
        .catch(() => undefined);
    if (shown === nights) {
      void save();
      return undefined;
    }
    const timer = setTimeout(
      () => {
        setMove({ key, shown: nights, from: shown, milestone: crossedMilestone(shown, nights, days) });
        void save();
      },
      reduced || nights < shown ? 0 : MOVE_DELAY_MS,
    );
    return () => clearTimeout(timer);
  }, [attempt, ready, focused, shown, nights, days, key, reduced, update]);

  return { shown, from: move?.from ?? shown, milestone: move?.milestone ?? null, ready };
}
