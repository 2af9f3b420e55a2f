import { mean, present } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";
import { addCalendarDays, type DayKey } from "@/lib/time/dayKeys";

import type { TrendPoint } from "./types";

export const TREND_HEIGHT = 72;

const TREND_DAYS = 30;
const BAR_GAP = 2;
const EMPTY_BAR = 3;
const FLOOR_MARGIN = 20;
/** A smaller spread is drawn as if it were this, so that small wobbles stay flat. */
const LEAST_SPREAD = 6;

/** One for each day, oldest first; null for a day without a score. */
export type Scores = readonly (number | null)[];

export function trendSeries(trend: readonly TrendPoint[], today: DayKey): Scores {
  const byDay = new Map(trend.map(({ day, score }) => [day, score]));
  return Array.from(
    { length: TREND_DAYS },
    (_, place) => byDay.get(addCalendarDays(today, place + 1 - TREND_DAYS)) ?? null,
  );
}

/** The centred moving average. */
export function trendPoints(scores: Scores, window = 5): Scores {
  const reach = Math.floor(window / 2);
  return scores.map((_, place) => mean(scores.slice(Math.max(0, place - reach), place + reach + 1).filter(present)));
}

/** As shares of the chart's height: how tall a bar is, and how far below the top the line runs. */
export function chartScales(scores: Scores, smoothed: Scores) {
  const [raw, smooth] = [scores.filter(present), smoothed.filter(present)];
  const floor = clamp((raw.length ? Math.min(...raw) : 60) - FLOOR_MARGIN, 0, 80);
  const low = smooth.length ? Math.min(...smooth) : 0;
  const high = smooth.length ? Math.max(...smooth, low + LEAST_SPREAD) : 100;
  return {
    bar: (value: number) => clamp((value - floor) / (100 - floor), 0.08, 1) * 0.72,
    line: (value: number) => 0.48 - ((value - low) / (high - low)) * 0.4,
  };
}

export function trendGeometry(scores: Scores, chartWidth: number) {
  const width = Math.max(2, (chartWidth - BAR_GAP * (scores.length - 1)) / scores.length);
  const leftOf = (place: number) => place * (width + BAR_GAP);
  const smoothed = trendPoints(scores);
  const { bar, line } = chartScales(scores, smoothed);
  const points = smoothed.map((value, place) =>
    value === null ? null : { x: leftOf(place) + width / 2, y: TREND_HEIGHT * line(value) },
  );
  return {
    bars: scores.map((score, place) => ({
      left: leftOf(place),
      width,
      height: score === null ? EMPTY_BAR : TREND_HEIGHT * bar(score),
      scored: score !== null,
    })),
    segments: points.flatMap((from, place) => {
      const to = points[place + 1];
      if (!from || !to) return [];
      const [across, down] = [to.x - from.x, to.y - from.y];
      return [{ ...from, length: Math.hypot(across, down), angle: Math.atan2(down, across) }];
    }),
    end: points.filter(present).at(-1),
  };
}

export type TrendGeometry = ReturnType<typeof trendGeometry>;
