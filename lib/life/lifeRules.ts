import { minutesOf } from "@/lib/time/clockTime";

import { isCaffeinated, isHardWorkout } from "./lifeItems";
import {
  CAFFEINE_CUTOFF_MIN,
  DINNER_GAP_MIN,
  firstBlock,
  HARD_WORKOUT_GAP_MIN,
  type LifePlan,
  type LifeSleepGoal,
  TEA_CUTOFF_MIN,
  WATER_TAPER_MIN,
  WINDDOWN_MIN,
} from "./lifePlan";
import { lifeDayAnchor, placeOf } from "./lifeSchedule";

/** Minutes before bed, except for `sunlight`, which counts from waking. */
export type LifeRules = {
  caffeineCutoff: number;
  teaCutoff: number;
  dinnerGap: number;
  waterTaper: number;
  hardGap: number;
  sunlight: number;
  noEveningExercise: boolean;
  afternoonWalk: boolean;
  noAfternoonTea: boolean;
};

export type LifeWarning = "afterCaffeineCutoff" | "afterTeaCutoff" | "waterLate" | "hardLate";

const DEFAULT_LIFE_RULES: LifeRules = {
  caffeineCutoff: CAFFEINE_CUTOFF_MIN,
  teaCutoff: TEA_CUTOFF_MIN,
  dinnerGap: DINNER_GAP_MIN,
  waterTaper: WATER_TAPER_MIN,
  hardGap: HARD_WORKOUT_GAP_MIN,
  sunlight: 10,
  noEveningExercise: false,
  afternoonWalk: false,
  noAfternoonTea: false,
};

const STRICTER: Record<LifeSleepGoal, Partial<LifeRules>> = {
  slow_onset: { caffeineCutoff: 600, teaCutoff: 480, hardGap: 240, noAfternoonTea: true },
  night_waking: { dinnerGap: 240, waterTaper: 180 },
  daytime_tired: { sunlight: 5, afternoonWalk: true },
  irregular: { sunlight: 5, noEveningExercise: true },
};

export function lifeSleepRules(sleepGoal: LifeSleepGoal | undefined): LifeRules {
  return { ...DEFAULT_LIFE_RULES, ...(sleepGoal && STRICTER[sleepGoal]) };
}

/** For each block, the rule of its own plan that it breaks. Without `bed`, bed is an hour after the wind-down. */
export function lifePlanWarnings(plan: LifePlan, bed?: string | null): (LifeWarning | null)[] {
  const anchor = lifeDayAnchor(plan.blocks);
  const place = (time: string | null | undefined, later = 0) =>
    time && minutesOf(time) !== null ? placeOf({ time }, anchor) + later : null;
  const caffeineTime = firstBlock(plan, "caffeine_cutoff")?.time;
  const caffeineEnd = place(caffeineTime);
  const teaEnd =
    place(firstBlock(plan, "tea_cutoff")?.time) ?? place(caffeineTime, CAFFEINE_CUTOFF_MIN - TEA_CUTOFF_MIN);
  const bedtime = place(bed) ?? place(firstBlock(plan, "winddown")?.time, WINDDOWN_MIN);
  const { waterTaper, hardGap } = lifeSleepRules(plan.sleepGoal);

  return plan.blocks.map((block) => {
    const at = placeOf(block, anchor);
    const after = (limit: number | null) => limit !== null && at > limit;
    const nearBed = (gap: number) => bedtime !== null && at > bedtime - gap && at <= bedtime;
    switch (block.kind) {
      case "coffee":
        if (isCaffeinated(block.item)) return after(caffeineEnd) ? "afterCaffeineCutoff" : null;
        return after(teaEnd) ? "afterTeaCutoff" : null;
      case "water":
        return nearBed(waterTaper) ? "waterLate" : null;
      case "exercise":
        return isHardWorkout(block.item) && nearBed(hardGap) ? "hardLate" : null;
      default:
        return null;
    }
  });
}
