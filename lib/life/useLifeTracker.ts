import { useIdentity } from "@/lib/account/auth";
import { useRecord } from "@/lib/account/useRecord";

import { type BlockTarget, completeBlock, type Completion, skipBlock, undoBlock } from "./blockMarks";
import { type LifePlanKey, lifePlanKey } from "./lifePlan";
import { trackerStore } from "./lifeStores";
import { lifeTodayAll } from "./lifeToday";
import { useCaffeineLog } from "./useCaffeineLog";
import { useSavedLifePlans } from "./useSavedLifePlans";

/** `tracker` is null until it has been read. */
export function useLifeTrackerStore() {
  const { status, value, update } = useRecord(trackerStore);
  const loaded = status !== "loading";
  return { tracker: loaded ? value : null, loaded, update };
}

/** The day of every saved plan as it stands at `now`, and the ways to tick it off. */
export function useLifeTracker(now: Date) {
  const identity = useIdentity();
  const { plans: saved, loaded: plansLoaded } = useSavedLifePlans();
  const { tracker, loaded } = useLifeTrackerStore();
  const { log } = useCaffeineLog();
  const plans = saved.map(({ plan }) => plan);

  const onBlock = async (key: LifePlanKey, index: number, act: (target: BlockTarget, now: Date) => Promise<void>) => {
    const plan = plans.find((own) => lifePlanKey(own) === key);
    if (plan && identity) await act({ identity, plan, index }, new Date());
  };

  return {
    loaded: loaded && plansLoaded,
    saved,
    plans,
    tracker,
    all: tracker && lifeTodayAll(plans, tracker, log, now),
    complete: (key: LifePlanKey, index: number, completion?: Completion) =>
      onBlock(key, index, (target, at) => completeBlock(target, at, completion)),
    skip: (key: LifePlanKey, index: number) => onBlock(key, index, skipBlock),
    undo: (key: LifePlanKey, index: number) => onBlock(key, index, undoBlock),
  };
}
