import type { SleepEvent, SleepSummary } from "@/lib/night/types";
import { atMinuteOfDay } from "@/lib/time/clockTime";
import { startOfLocalDay } from "@/lib/time/dayKeys";
import { HOUR, MINUTE, SECOND } from "@/lib/time/durations";

import { DEMO_ENABLED } from "./demoSwitch";

const SCORES = [72, 75, 78, 76, 80, 79, 82];

const at = (day: Date, hour: number, minute: number) => atMinuteOfDay(day, hour * 60 + minute);

function buildNight(morning: Date, ago: number, score: number): SleepSummary {
  const start = at(startOfLocalDay(morning, -1), 23, 42 - 6 * (ago % 3));
  const end = at(morning, 7, 10);
  const durationMs = end.getTime() - start.getTime();
  const night: SleepSummary = {
    sessionId: `demo-night-${ago}`,
    startedAt: start.toISOString(),
    endedAt: end.toISOString(),
    asleepAt: new Date(start.getTime() + 20 * MINUTE).toISOString(),
    durationMs,
    sleepMs: durationMs - (40 + 3 * ago) * MINUTE,
    quietRatio: 0.86 + (ago % 4) / 50,
    eventCounts: { snore: ago % 3, movement: 1 + (ago % 2), talk: 0, cough: 0, noise: 0, breath_irregular: 0 },
    events: [],
    score,
    captureMode: "mock",
    recovered: false,
    explanation: "",
  };
  if (ago > 0) return night;
  const heard = (kind: SleepEvent["kind"], hour: number, minute: number, seconds: number): SleepEvent => ({
    kind,
    startedAt: at(morning, hour, minute).toISOString(),
    durationMs: seconds * SECOND,
    confidence: 1,
  });
  return {
    ...night,
    sleepMs: 6 * HOUR + 48 * MINUTE,
    quietRatio: 0.92,
    eventCounts: { ...night.eventCounts, snore: 2 },
    events: [heard("snore", 2, 14, 12), heard("movement", 4, 36, 8), heard("snore", 5, 52, 7)],
  };
}

/** A week of nights, oldest first. */
export function demoNights(now = new Date()): SleepSummary[] {
  if (!DEMO_ENABLED) return [];
  const lastMorning = startOfLocalDay(now, at(now, 7, 10) > now ? -1 : 0);
  return SCORES.map((score, place) => {
    const ago = SCORES.length - 1 - place;
    return buildNight(startOfLocalDay(lastMorning, -ago), ago, score);
  });
}
