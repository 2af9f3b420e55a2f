import { at, sourceNamed } from "@/testing/sleepRecords";

import { plotDots } from "./vitalFigures";
import {
  compactHealthVitals,
  HEALTH_VITAL_METRICS,
  type HealthVitals,
  isHealthVitals,
  type VitalPoint,
} from "./vitals";

const WINDOW = { start: at("23:00"), end: at("07:00") };
const point = (clock: string, value: number, count = 1) => ({ at: at(clock), value, min: value, max: value, count });

function breathing(...points: VitalPoint[]): HealthVitals {
  return {
    ...WINDOW,
    statuses: HEALTH_VITAL_METRICS.map((metric) => ({
      metric,
      status: metric === "respiratory_rate" ? "available" : "unsupported",
    })),
    series: [{ metric: "respiratory_rate", source: sourceNamed("watch"), includesManual: false, points }],
  };
}

test("points merge into five-minute buckets, weighted by their counts", () => {
  const raw = breathing(point("23:05", 20), point("23:04", 60, 3), point("23:01", 50), point("07:01", 20));
  expect(isHealthVitals(raw)).toBe(false);
  expect(compactHealthVitals(raw).series[0]?.points).toEqual([
    { at: at("23:01"), value: 57.5, min: 50, max: 60, count: 4 },
    point("23:05", 20),
  ]);
});

test("equal samples stay valid although their mean is rounded", () => {
  const raw = breathing(point("23:01", 14.2), point("23:02", 14.2), point("23:03", 14.2));
  expect(isHealthVitals(compactHealthVitals(raw))).toBe(true);
});

test("a metric whose only value is impossible is no longer available", () => {
  const raw = breathing(point("23:01", 400));
  expect(isHealthVitals({ ...raw, series: [] })).toBe(false);
  expect(compactHealthVitals(raw).series).toEqual([]);
  expect(isHealthVitals(compactHealthVitals(raw))).toBe(true);
});

test("a plot is thinned to 96 dots, and equal values lie in its middle", () => {
  const dots = plotDots(Array(97).fill(point("03:00", 14)), WINDOW);
  expect(dots).toHaveLength(49);
  expect(dots[0]).toMatchObject({ left: 49, bottom: 46 });
});
