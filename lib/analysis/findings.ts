import type { QuestionId } from "@/lib/habits/questions";
import type { SleepSummary } from "@/lib/night/types";

import { eventTotals } from "./activity";
import { type DeepReading, EFFICIENCY_OK, LATENCY_OK_MIN, RESTLESS_MOVES, SNORE_WATCH_MIN } from "./deepReading";
import { nightView } from "./nightView";
import { rhythm, sleepWindows } from "./rhythm";
import { analyzeNight } from "./stages";

/** Score points that make a difference. */
export const NOTABLE_POINTS = 2;
const WIDE_GAP_MIN = 60;
/** A bedtime further from the usual one stands out. */
export const UNUSUAL_BEDTIME_MIN = 30;

export type FindingTone = "good" | "watch" | "info";

/** What wants attention comes first. */
export const TONE_ORDER: Record<FindingTone, number> = { watch: 0, info: 1, good: 2 };

type Finding =
  | { id: "goal"; gapMin: number }
  | { id: "versus"; delta: number; basis: number }
  | { id: "latency"; minutes: number }
  | { id: "efficiency"; percent: number }
  | { id: "snore"; minutes: number; at: string | null; seconds: number }
  | { id: "snoreHalf"; late: boolean; share: number }
  | { id: "restless"; at: string; count: number }
  | { id: "talk"; count: number }
  | { id: "quiet" }
  | { id: "rhythm"; bedDeltaMin: number; spreadMin: number; nights: number }
  | { id: "cause"; habit: QuestionId; delta: number };

export type AiFinding = Finding & { tone: FindingTone };
export type FindingId = Finding["id"];

function goalTone(gapMin: number): FindingTone {
  if (gapMin === 0) return "good";
  return gapMin >= WIDE_GAP_MIN ? "watch" : "info";
}

function versusTone(delta: number): FindingTone {
  if (Math.abs(delta) < NOTABLE_POINTS) return "info";
  return delta > 0 ? "good" : "watch";
}

/** What to say about a night, with what wants attention first; `reading` is the night's own. */
export function aiFindings(night: SleepSummary, nights: readonly SleepSummary[], reading: DeepReading): AiFinding[] {
  const { short, latencyMin, efficiency, counts, goalGapMin } = nightView(night);
  const found: AiFinding[] = [];

  const { versusAverage, basisNights } = reading;
  if (versusAverage !== null) {
    found.push({ id: "versus", tone: versusTone(versusAverage), delta: versusAverage, basis: basisNights - 1 });
  }
  if (latencyMin !== null && !short) {
    found.push({ id: "latency", tone: latencyMin <= LATENCY_OK_MIN ? "good" : "watch", minutes: latencyMin });
  }
  if (efficiency !== null) {
    found.push({ id: "efficiency", tone: efficiency >= EFFICIENCY_OK ? "good" : "watch", percent: efficiency });
  }
  const { snoreMin, loudestAt, loudestSeconds } = reading;
  if (snoreMin > 0) {
    const tone = snoreMin >= SNORE_WATCH_MIN ? "watch" : "info";
    found.push({ id: "snore", tone, minutes: snoreMin, at: loudestAt, seconds: loudestSeconds });
  }

  const { notes } = analyzeNight(night);
  for (const note of notes) {
    if (note.kind !== "snoreLate" && note.kind !== "snoreEarly") continue;
    found.push({ id: "snoreHalf", tone: "info", late: note.kind === "snoreLate", share: note.share });
  }
  const { restlessAt, restlessCount } = reading;
  if (restlessAt && restlessCount >= 2) {
    const tone = counts.movement >= RESTLESS_MOVES ? "watch" : "info";
    found.push({ id: "restless", tone, at: restlessAt, count: restlessCount });
  }
  for (const note of notes) {
    if (note.kind === "talk") found.push({ id: "talk", tone: "info", count: note.count });
  }
  if (!short && night.events.length === 0 && !eventTotals(night).noDetail) found.push({ id: "quiet", tone: "good" });

  const bedtimes = rhythm(sleepWindows(night, nights));
  if (bedtimes) {
    const { steady, bedDeltaMin, bedSpreadMin: spreadMin } = bedtimes;
    const tone = steady && Math.abs(bedDeltaMin) <= UNUSUAL_BEDTIME_MIN ? "good" : "watch";
    found.push({ id: "rhythm", tone, bedDeltaMin, spreadMin, nights: bedtimes.nights });
  }
  const { cause } = reading;
  if (cause) found.push({ id: "cause", tone: "watch", habit: cause.id, delta: -cause.delta });

  found.sort((a, b) => TONE_ORDER[a.tone] - TONE_ORDER[b.tone]);
  return [{ id: "goal", tone: goalTone(goalGapMin), gapMin: goalGapMin }, ...found];
}
