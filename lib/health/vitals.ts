import * as json from "@/lib/json/readers";
import { sum } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";
import { MINUTE } from "@/lib/time/durations";

import { type HealthSource, readValidSource } from "./records";
import { allDistinct, closed, isPastSpan, type Span, zonedInstant } from "./valueRules";

export const HEALTH_VITALS_CONSENT_VERSION = "sleep-vitals-v1";

export const HEALTH_VITAL_METRICS = [
  "heart_rate",
  "hrv_sdnn",
  "hrv_rmssd",
  "respiratory_rate",
  "oxygen_saturation",
  "wrist_temperature",
  "skin_temperature_delta",
  "breathing_disturbances",
  "sleep_apnea_notification",
] as const;

const STATUSES = ["available", "no_data_or_permission", "not_authorized", "unsupported", "error"] as const;
const BUCKET_MS = 5 * MINUTE;
const MAX_SERIES = 64;
const MAX_POINTS = 12_000;
const MAX_SAMPLES = 1_000_000;

export type VitalMetric = (typeof HEALTH_VITAL_METRICS)[number];
export type VitalStatus = (typeof STATUSES)[number];
export type MetricStatus = { metric: VitalMetric; status: VitalStatus };
/** Stands for `count` samples, whose mean is `value`. */
export type VitalPoint = { at: string; value: number; min: number; max: number; count: number };
export type VitalSeries = { metric: VitalMetric; source: HealthSource; includesManual: boolean; points: VitalPoint[] };
export type HealthVitals = Span & { statuses: MetricStatus[]; series: VitalSeries[] };

const RANGES: Record<VitalMetric, readonly [least: number, most: number]> = {
  heart_rate: [1, 300],
  hrv_sdnn: [0, 2000],
  hrv_rmssd: [0, 2000],
  respiratory_rate: [0, 100],
  oxygen_saturation: [0, 100],
  wrist_temperature: [0, 50],
  skin_temperature_delta: [-30, 30],
  breathing_disturbances: [0, 1000],
  sleep_apnea_notification: [1, 1],
};

const readMetric = json.oneOf(HEALTH_VITAL_METRICS);

const readPoint = closed<VitalPoint>({
  at: zonedInstant,
  value: json.number,
  min: json.number,
  max: json.number,
  count: json.between(1, MAX_SAMPLES, json.integer),
});

/** The form alone; `isHealthVitals` adds the rules between the members. */
export const readVitals = closed<HealthVitals>({
  start: zonedInstant,
  end: zonedInstant,
  statuses: json.list(closed<MetricStatus>({ metric: readMetric, status: json.oneOf(STATUSES) })),
  series: json.list(
    closed<VitalSeries>({
      metric: readMetric,
      source: readValidSource,
      includesManual: json.boolean,
      points: json.where(json.list(readPoint), (points) => points.length > 0),
    }),
  ),
});

export function seriesKey({ metric, source }: Pick<VitalSeries, "metric" | "source">): string {
  return `${metric}/${source.id}`;
}

function inRange(metric: VitalMetric, value: number): boolean {
  return value >= RANGES[metric][0] && value <= RANGES[metric][1];
}

function inWindow({ start, end }: Span, at: string): boolean {
  return Date.parse(at) >= Date.parse(start) && Date.parse(at) <= Date.parse(end);
}

function hasSoundPoints({ metric, points }: VitalSeries, window: Span): boolean {
  return points.every(({ at, value, min, max }, index) => {
    const before = points[index - 1];
    const inOrder = !before || Date.parse(before.at) < Date.parse(at);
    const bounded = inRange(metric, min) && inRange(metric, max) && min <= value && value <= max;
    return inOrder && bounded && inWindow(window, at);
  });
}

export function isHealthVitals(value: unknown, now = Date.now()): value is HealthVitals {
  const vitals = json.or(readVitals, null)(value);
  if (!vitals || !isPastSpan(vitals, now)) return false;
  const { statuses, series } = vitals;
  const measured = new Set(series.map(({ metric }) => metric));
  return (
    statuses.length === HEALTH_VITAL_METRICS.length &&
    allDistinct(statuses.map(({ metric }) => metric)) &&
    statuses.every(({ metric, status }) => (status === "available") === measured.has(metric)) &&
    series.length <= MAX_SERIES &&
    allDistinct(series.map(seriesKey)) &&
    sum(series.map(({ points }) => points.length)) <= MAX_POINTS &&
    series.every((one) => hasSoundPoints(one, vitals))
  );
}

function merge(held: VitalPoint, point: VitalPoint): VitalPoint {
  const count = held.count + point.count;
  const min = Math.min(held.min, point.min);
  const max = Math.max(held.max, point.max);
  // Rounding can put the mean of equal values just outside them.
  const value = clamp((held.value * held.count + point.value * point.count) / count, min, max);
  return { at: point.at < held.at ? point.at : held.at, value, min, max, count };
}

function bucketsOf({ metric, points }: VitalSeries, window: Span): VitalPoint[] {
  const buckets = new Map<number, VitalPoint>();
  for (const point of points) {
    if (!inWindow(window, point.at) || !inRange(metric, point.value)) continue;
    const bucket = Math.floor((Date.parse(point.at) - Date.parse(window.start)) / BUCKET_MS);
    const held = buckets.get(bucket);
    buckets.set(bucket, held ? merge(held, point) : { ...point });
  }
  return [...buckets.values()].sort((a, b) => Date.parse(a.at) - Date.parse(b.at));
}

/** At most one point for every five minutes; what can't be placed or can't be true is dropped. */
export function compactHealthVitals(vitals: HealthVitals): HealthVitals {
  const series = vitals.series
    .map((one) => ({ ...one, points: bucketsOf(one, vitals) }))
    .filter(({ points }) => points.length > 0);
  const statuses = vitals.statuses.map(({ metric, status }): MetricStatus => {
    const emptied = status === "available" && !series.some((one) => one.metric === metric);
    return { metric, status: emptied ? "no_data_or_permission" : status };
  });
  return { ...vitals, statuses, series };
}
