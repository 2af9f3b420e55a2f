import { type LifeBlock, type LifePlan, type LifePlanKey, lifePlanKey } from "@/lib/life/lifePlan";
import { nextKeyPoint } from "@/lib/life/lifeSchedule";
import { minutesOf, wrapMinutes } from "@/lib/time/clockTime";

type KeyPoint = { key: LifePlanKey; block: LifeBlock; minutesAhead: number };

/** The next key point among all day plans; of two at the same minute, that of the earlier plan. */
export function soonestKeyPoint(plans: readonly LifePlan[], minute: number): KeyPoint | undefined {
  return plans
    .flatMap((plan) => {
      const block = nextKeyPoint(plan, minute);
      const at = minutesOf(block?.time);
      return block && at !== null ? [{ key: lifePlanKey(plan), block, minutesAhead: wrapMinutes(at - minute) }] : [];
    })
    .sort((a, b) => a.minutesAhead - b.minutesAhead)[0];
}
