import { deepReading, type MetricKey } from "@/lib/analysis/deepReading";
import type { DayPeriod } from "@/lib/companion/voice";
import type { AiCardContent } from "@/lib/habits/aiCardTexts";
import type { AdherenceQuestion } from "@/lib/habits/experiments";
import type { HomeTip } from "@/lib/habits/signals";
import type { SleepSummary } from "@/lib/night/types";

import { RESTLESS_DISRUPTIONS, sleepCoach } from "./sleepCoach";

export type AiCardFacts = {
  question: AdherenceQuestion | null;
  /** Today's check-in, while it is still to do. */
  checkIn: { questions: number; compact: boolean } | null;
  period: DayPeriod;
  lastNight: { night: SleepSummary; isSample: boolean; endedToday: boolean; known: boolean; whole: boolean };
  tip: HomeTip & { late?: boolean };
};

/**
 * Warns of nothing that the night's report finds healthy, calls no night quiet that was heard, and only a whole one
 * short; null without a word on it.
 */
function insightInto({ night, whole }: AiCardFacts["lastNight"]): Extract<AiCardContent, { kind: "insight" }> | null {
  const { patternKey, lengthKey } = sleepCoach(night);
  const { metrics } = deepReading(night, [], null);
  const unhealthy = (measure: MetricKey) => metrics.some(({ key, status }) => key === measure && status === "watch");
  const insight = (about: "Snore" | "Restless" | "Short" | "Quiet") =>
    ({ kind: "insight", title: `homeAi${about}Title`, body: `homeAi${about}Body` }) as const;
  if (patternKey === "insightSnoreNight" && unhealthy("snore")) return insight("Snore");
  if (patternKey !== "insightQuietNight" && unhealthy("wakeups")) return insight("Restless");
  if (lengthKey === "insightShortNight") return whole ? insight("Short") : null;
  const breathedEvenly = night.eventCounts.breath_irregular < RESTLESS_DISRUPTIONS;
  return patternKey === "insightQuietNight" && breathedEvenly ? insight("Quiet") : null;
}

/** The one thing that the assistant says on home. */
export function aiCardContent({ question, checkIn, period, lastNight, tip }: AiCardFacts): AiCardContent {
  if (question?.kind === "habit") return { kind: "experiment", id: question.id, night: question.night };
  if (question) return { kind: "experiment", recipe: question.title, night: question.night };
  if (checkIn) return { kind: "checkin", ...checkIn };
  if (period === "afternoon") return { kind: "tip", ...tip };
  if (lastNight.isSample && lastNight.known) return { kind: "empty" };
  return (lastNight.endedToday && insightInto(lastNight)) || { kind: "tip", ...tip };
}
