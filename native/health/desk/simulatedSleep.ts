import type { HealthSource, SleepRecord, SleepStage, StageEntry } from "@/lib/health/records";
import type { Span } from "@/lib/health/valueRules";
import { dayStamp, startOfLocalDay } from "@/lib/time/dayKeys";
import { DAY, MINUTE } from "@/lib/time/durations";

import type { VitalReaders, VitalReading } from "../readings";

export const WATCH: HealthSource = {
  id: "desk.watch",
  name: "Simulated watch",
  manufacturer: "Zevivu",
  model: "Desk Watch 2",
  deviceType: "watch",
};

export const RING: HealthSource = {
  id: "desk.ring",
  name: "Simulated ring",
  manufacturer: "Zevivu",
  model: null,
  deviceType: "ring",
};

const CYCLES = 5;

/** Between -1 and 1, and always the same for the same seed. */
const wobble = (seed: number) => (Math.sin(seed * 12.9898) * 43_758.5453) % 1;

/** Deep sleep fades from cycle to cycle while dreams grow longer. */
function stageMinutes(seed: number): [SleepStage, number][] {
  const cycles = Array.from({ length: CYCLES }, (_, cycle): [SleepStage, number][] => {
    const around = (minutes: number, spread: number, place: number) =>
      Math.round(minutes + spread * wobble(seed + cycle * 7.1 + place * 1.3));
    return [
      ["light", around(28, 7, 0)],
      ["deep", around(38 - cycle * 11, 7, 1)],
      ["light", around(18 + cycle * 2, 6, 2)],
      ["rem", around(10 + cycle * 6, 5, 3)],
      ["awake", around(1, 5, 4)],
    ];
  });
  return [["awake", 12 + Math.round(6 * wobble(seed))], ...cycles.flat()];
}

/** The night that ends on the morning of a local day, as one device measured it. */
export function simulatedNight(morning: Date, source: HealthSource, lateMinutes = 0): SleepRecord {
  const day = Math.round(morning.getTime() / DAY);
  const start = morning.getTime() + (Math.round(-55 + 25 * wobble(day)) + lateMinutes) * MINUTE;
  const stages: StageEntry[] = [];
  let at = start;
  for (const [stage, minutes] of stageMinutes(day + lateMinutes / 10)) {
    if (minutes <= 0) continue;
    stages.push({ start: new Date(at).toISOString(), end: new Date(at + minutes * MINUTE).toISOString(), stage });
    at += minutes * MINUTE;
  }
  return {
    id: `${source.id}-${dayStamp(morning)}`,
    kind: "session",
    start: new Date(start).toISOString(),
    end: new Date(at).toISOString(),
    endOffsetMinutes: -new Date(at).getTimezoneOffset(),
    stage: null,
    stages,
    source,
    recordingMethod: "automatic",
  };
}

/** What has ended between two instants: the watch is worn every night, the ring every third. */
export function simulatedSleep(after: number, now: number): SleepRecord[] {
  const mornings = Array.from({ length: Math.ceil((now - after) / DAY) + 1 }, (_, ago) => startOfLocalDay(now, -ago));
  return mornings
    .reverse()
    .flatMap((morning) => [
      simulatedNight(morning, WATCH),
      ...(morning.getDate() % 3 === 1 ? [simulatedNight(morning, RING, 6)] : []),
    ])
    .filter(({ end }) => Date.parse(end) > after && Date.parse(end) <= now);
}

export function simulatedVitals(window: Span): VitalReaders {
  const [start, end] = [Date.parse(window.start), Date.parse(window.end)];
  /** `dip` is how far the value sinks towards the middle of the night. */
  const every = (minutes: number, usual: number, dip: number, spread: number) => async () =>
    Array.from({ length: Math.floor((end - start) / (minutes * MINUTE)) }, (_, index): VitalReading => {
      const at = start + index * minutes * MINUTE;
      const value = usual - dip * Math.sin((Math.PI * (at - start)) / (end - start)) + spread * wobble(at / MINUTE);
      return { at, value: Math.round(value * 10) / 10, source: WATCH, manual: false };
    });
  return {
    heart_rate: every(2, 63, 10, 3),
    hrv_rmssd: every(15, 38, -16, 7),
    respiratory_rate: every(5, 14.8, 1.2, 0.6),
    oxygen_saturation: every(20, 97, 0.8, 1.2),
    skin_temperature_delta: async () => [],
  };
}
