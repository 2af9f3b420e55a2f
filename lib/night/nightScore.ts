import { clamp } from "@/lib/numbers/clamp";
import { twoDigits } from "@/lib/time/clockTime";
import { HOUR, MINUTE } from "@/lib/time/durations";

import { SHORT_SESSION_MS } from "./sleepTime";
import { EMPTY_EVENT_COUNTS, type EventCounts, type ShadowDiff, type SleepSummary } from "./types";

/** Longer sleeps earn less. */
const LONGEST_FULL_HOURS = 9;
/** What a counted snore stands for when the snore time isn't known. */
const SNORE_EVENT_MS = 8_000;
/** Everyone wakes a little; these cost nothing. */
const FREE_AWAKENINGS = 2;
const CALM_POINTS = 36;
const V2_CALM_POINTS = 20;

export type ScoreExtras = {
  /** Time in bed. */
  durationMs?: number;
  quietRatio?: number;
  snoreMs?: number;
  version?: 2;
  awakenings?: number;
  awakeningsMs?: number;
  /** The snore time that version 2 counts. */
  scoredSnoreMs?: number;
};

export type ExplanationPart =
  | { kind: "shortSession" | "slept" | "snoring"; durationMs: number }
  | { kind: "quiet"; percent: number }
  | { kind: "interrupted"; count: number }
  | { kind: "belowRange" | "healthyRange" | "lowMovement" | "restless" | "noSnoring" };

export type NightScore = { score: number; explanationParts: ExplanationPart[]; explanation: string };

function isFiniteNumber(value: unknown): value is number {
  return typeof value === "number" && Number.isFinite(value);
}

function positive(value: unknown): number {
  return isFiniteNumber(value) && value > 0 ? value : 0;
}

/** A rate over a few minutes would say nothing, so short sleeps keep the plain amount. */
function perHour(amount: number, hours: number): number {
  return hours >= 0.25 ? amount / hours : amount;
}

export function disruptionCount(counts: Partial<EventCounts>): number {
  const { movement = 0, talk = 0, noise = 0, cough = 0 } = counts;
  return movement + talk + noise + cough;
}

function snoreMinutes(snoreMs: number | undefined, counts: Partial<EventCounts>): number {
  return (positive(snoreMs) || (counts.snore ?? 0) * SNORE_EVENT_MS) / MINUTE;
}

function efficiency(sleepMs: number, durationMs: number | undefined): number {
  const inBed = positive(durationMs);
  return inBed ? Math.min(1, sleepMs / inBed) : 1;
}

/** Of the snore time that the sound model listened to, only what it too heard as snoring counts. */
export function l2ConfirmedSnoreMs(snoreMs: number | undefined, l2: ShadowDiff["l2"]): number | undefined {
  if (!isFiniteNumber(snoreMs) || l2?.status !== "complete" || !l2.v2Snore) return undefined;
  const unheard = Math.max(0, snoreMs - positive(l2.v2Snore.coveredMs));
  return Math.min(snoreMs, positive(l2.v2Snore.snoringMs) + unheard);
}

type ScoredRecord = Partial<
  Pick<SleepSummary, "durationMs" | "quietRatio" | "snoreMs" | "scoreVersion" | "shadowDiff">
>;

export function scoreExtras(record: ScoredRecord): ScoreExtras {
  const { durationMs, quietRatio, snoreMs, scoreVersion: version, shadowDiff } = record;
  const extras: ScoreExtras = { durationMs, quietRatio, snoreMs, version };
  if (version !== 2 || !shadowDiff?.v2) return extras;
  const { awakenings, awakeningsMs } = shadowDiff.v2;
  return { ...extras, awakenings, awakeningsMs, scoredSnoreMs: l2ConfirmedSnoreMs(snoreMs, shadowDiff.l2) };
}

export function scoreNight(
  sleepMs: number,
  eventCounts: Partial<EventCounts> = EMPTY_EVENT_COUNTS,
  extras: ScoreExtras = {},
): NightScore {
  const asleep = Math.max(0, sleepMs);
  const rate = extras.version === 2 ? scoreV2 : scoreV1;
  const { score, parts } = rate(asleep, eventCounts, extras);
  return { score, explanationParts: parts, explanation: parts.map(englishExplanation).join(" ") };
}

type Scored = { score: number; parts: ExplanationPart[] };

function durationPointsV1(hours: number): number {
  if (hours < 0.25) return 12;
  if (hours < 7) return Math.round(50 * Math.min(1, (hours / 7.5) ** 1.08));
  const excess = Math.max(0, hours - LONGEST_FULL_HOURS);
  return Math.max(36, Math.round(50 - excess * 5));
}

function calmPointsV1(hours: number, counts: Partial<EventCounts>, quietRatio: number | undefined): number {
  if (isFiniteNumber(quietRatio)) return Math.round(CALM_POINTS * clamp(quietRatio, 0, 1));
  return Math.round(CALM_POINTS - Math.min(CALM_POINTS, perHour(disruptionCount(counts), hours) * 5));
}

function scoreV1(asleep: number, counts: Partial<EventCounts>, extras: ScoreExtras): Scored {
  const hours = asleep / HOUR;
  const duration = durationPointsV1(hours);
  const calm = calmPointsV1(hours, counts, extras.quietRatio);
  const snore = Math.round(Math.min(18, perHour(snoreMinutes(extras.snoreMs, counts), hours) * 2.4));
  const wakeful = Math.round(Math.max(0, 0.85 - efficiency(asleep, extras.durationMs)) * 20);
  return {
    score: clamp(duration + calm - snore - wakeful, 0, 100),
    parts: explain(asleep, hours, duration, calm, snore, counts, extras),
  };
}

function durationPointsV2(hours: number): number {
  if (hours < 0.25) return 4;
  if (hours < 7) return 40 * (hours / 7) ** 1.5;
  return Math.max(20, 40 - Math.max(0, hours - LONGEST_FULL_HOURS) * 5);
}

function calmPointsV2(hours: number, counts: Partial<EventCounts>, quietRatio: number | undefined): number {
  const disruptions = perHour(disruptionCount(counts), hours);
  const quiet = isFiniteNumber(quietRatio)
    ? 15 * clamp((quietRatio - 0.5) / 0.495, 0, 1) ** 2
    : Math.max(0, 15 - 2 * disruptions);
  return quiet + 5 * Math.max(0, 1 - disruptions / 2);
}

function scoreV2(asleep: number, counts: Partial<EventCounts>, extras: ScoreExtras): Scored {
  const hours = asleep / HOUR;
  const awakenings = positive(extras.awakenings);
  const awakeMinutes = positive(extras.awakeningsMs) / MINUTE;
  const snoreMs = extras.scoredSnoreMs ?? extras.snoreMs;

  const continuity = Math.max(0, 25 - 2.5 * Math.max(0, awakenings - FREE_AWAKENINGS) - 0.4 * awakeMinutes);
  const calm = calmPointsV2(hours, counts, extras.quietRatio);
  const efficient = 15 * clamp((efficiency(asleep, extras.durationMs) - 0.6) / 0.35, 0, 1) ** 1.5;
  const snore = Math.min(15, 0.6 * perHour(snoreMinutes(snoreMs, counts), hours));
  // A good hour is no good night: short sleeps earn less of everything but their length.
  const weight = clamp(hours / 6, 0, 1);
  const raw = durationPointsV2(hours) + weight * (continuity + calm + efficient) - snore;

  const rangePoints = hours >= 7 && hours <= LONGEST_FULL_HOURS ? 48 : 0;
  const shownCalm = (calm * CALM_POINTS) / V2_CALM_POINTS;
  const parts = explain(asleep, hours, rangePoints, shownCalm, snore, counts, { ...extras, snoreMs });
  if (asleep >= SHORT_SESSION_MS && awakenings > FREE_AWAKENINGS) {
    const snorePart = parts.findIndex(({ kind }) => kind === "snoring" || kind === "noSnoring");
    parts.splice(snorePart < 0 ? parts.length : snorePart, 0, { kind: "interrupted", count: Math.round(awakenings) });
  }
  // The smallest rounding error would turn a full score into 99.
  return { score: clamp(Math.floor(raw + 1e-9), 0, 100), parts };
}

/** Duration points count out of 50 and calm points out of 36, whichever version gave the score. */
export function explain(
  sleepMs: number,
  hours: number,
  durationPoints: number,
  calmPoints: number,
  snorePenalty: number,
  counts: Partial<EventCounts>,
  extras: ScoreExtras,
): ExplanationPart[] {
  if (sleepMs < SHORT_SESSION_MS) return [{ kind: "shortSession", durationMs: sleepMs }];
  const parts: ExplanationPart[] = [{ kind: "slept", durationMs: sleepMs }];

  if (hours < 6.5) parts.push({ kind: "belowRange" });
  else if (durationPoints >= 48) parts.push({ kind: "healthyRange" });

  if (isFiniteNumber(extras.quietRatio)) parts.push({ kind: "quiet", percent: Math.round(extras.quietRatio * 100) });
  else if (calmPoints >= 30) parts.push({ kind: "lowMovement" });
  else if (calmPoints <= 16) parts.push({ kind: "restless" });

  const snored = snoreMinutes(extras.snoreMs, counts);
  if (snored >= 3) parts.push({ kind: "snoring", durationMs: snored * MINUTE });
  else if (snorePenalty === 0 && !counts.snore) parts.push({ kind: "noSnoring" });
  return parts;
}

function englishDuration(ms: number): string {
  const total = Math.max(0, Math.round(ms / MINUTE));
  const hours = Math.floor(total / 60);
  const minutes = total % 60;
  return hours ? `${hours}h ${twoDigits(minutes)}m` : `${minutes}m`;
}

export function englishExplanation(part: ExplanationPart): string {
  switch (part.kind) {
    case "shortSession": {
      const asleep = englishDuration(part.durationMs);
      return `You were asleep about ${asleep}. Short sessions are treated as tests, not a full night.`;
    }
    case "slept":
      return `You were asleep about ${englishDuration(part.durationMs)}.`;
    case "belowRange":
      return "Duration is below the 7–9h range.";
    case "healthyRange":
      return "Time asleep was in a healthy range.";
    case "quiet":
      return `About ${part.percent}% of the night stayed quiet.`;
    case "lowMovement":
      return "Movement stayed low.";
    case "restless":
      return "Tossing and noise reduced restfulness.";
    case "interrupted":
      return `You woke about ${part.count} times.`;
    case "snoring":
      return `Snoring about ${englishDuration(part.durationMs)} pulled the score down.`;
    case "noSnoring":
      return "No snoring was marked.";
  }
}
