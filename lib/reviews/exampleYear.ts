import { clamp } from "@/lib/numbers/clamp";
import { twoDigits } from "@/lib/time/clockTime";
import { addCalendarDays } from "@/lib/time/dayKeys";

import { monthRange } from "./reviewInputs";
import type { InsightNight } from "./types";

const YEAR = 2025;
const BEST_NIGHT = { date: "2025-10-18", score: 91, sleepMin: 488 };

/** From January on: more nights, better scores, earlier and steadier bedtimes. */
const MONTHS: readonly [chance: number, score: number, bedtimeMin: number, spreadMin: number][] = [
  [0.45, 67, 385, 70],
  [0.5, 68, 380, 66],
  [0.6, 70, 372, 60],
  [0.65, 72, 365, 55],
  [0.7, 74, 360, 50],
  [0.72, 73, 352, 48],
  [0.68, 71, 350, 46],
  [0.74, 73, 345, 42],
  [0.82, 76, 338, 36],
  [0.88, 78, 332, 30],
  [1, 80, 325, 24],
  [0.9, 78, 320, 26],
];

/** A linear congruential generator; its products stay exact in a double. */
function seededDraws(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 1_664_525 + 1_013_904_223) % 2 ** 32;
    return state / 2 ** 32;
  };
}

/** The same year on every device, as long as the order of the draws stays. */
export function exampleYearNights(): InsightNight[] {
  const draw = seededDraws(YEAR);
  const noise = (size: number) => (draw() + draw() - 1) * size;
  const ordinary = (base: number, jitter: number) => {
    const score = clamp(Math.round(base + noise(8) - Math.abs(jitter) / 12), 48, 89);
    return { score, sleepMin: Math.round(350 + (score - 55) * 3.4 + noise(22)) };
  };
  return MONTHS.flatMap(([chance, score, bedtimeMin, spreadMin], month) => {
    const { start, end } = monthRange(`${YEAR}-${twoDigits(month + 1)}`);
    const nights: InsightNight[] = [];
    for (let date = start; date <= end; date = addCalendarDays(date, 1)) {
      if (draw() > chance) continue;
      const jitter = noise(spreadMin);
      const { score: reached, sleepMin } = date === BEST_NIGHT.date ? BEST_NIGHT : ordinary(score, jitter);
      nights.push({
        date,
        bedtimeMin: Math.round(bedtimeMin + jitter),
        sleepMin,
        score: reached,
        latencyMin: Math.max(5, Math.round(30 - month * 1.3 + noise(10))),
        snoreMin: Math.max(0, Math.round(15 - month * 0.5 + noise(5))),
      });
    }
    return nights;
  });
}
