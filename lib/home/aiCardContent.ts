import type { DayPeriod } from "@/lib/companion/voice";
import type { AiCardContent } from "@/lib/habits/aiCardTexts";
import type { AdherenceQuestion } from "@/lib/habits/experiments";
import type { HomeTip } from "@/lib/habits/signals";
import type { SleepSummary } from "@/lib/night/types";

import { sleepCoach } from "./sleepCoach";

export type AiCardFacts = {
  question: AdherenceQuestion | null;
  /** Today's check-in, while it is still to do. */
  checkIn: { questions: number; compact: boolean } | null;
  period: DayPeriod;
  lastNight: { night: SleepSummary; isSample: boolean; endedToday: boolean };
  tip: HomeTip;
};

function insightInto(night: SleepSummary): AiCardContent {
  const { patternKey, lengthKey } = sleepCoach(night);
  const insight = (about: "Snore" | "Restless" | "Short" | "Quiet") =>
    ({ kind: "insight", title: `homeAi${about}Title`, body: `homeAi${about}Body` }) as const;
  if (patternKey === "insightSnoreNight") return insight("Snore");
  if (patternKey === "insightRestlessNight") return insight("Restless");
  return insight(lengthKey === "insightShortNight" ? "Short" : "Quiet");
}

/** The one thing that the assistant says on home. */
export function aiCardContent({ question, checkIn, period, lastNight, tip }: AiCardFacts): AiCardContent {
  if (question?.kind === "habit") return { kind: "experiment", id: question.id, night: question.night };
  if (question) return { kind: "experiment", recipe: question.title, night: question.night };
  if (checkIn) return { kind: "checkin", ...checkIn };
  if (period === "afternoon") return { kind: "tip", ...tip };
  if (lastNight.isSample) return { kind: "empty" };
  return lastNight.endedToday ? insightInto(lastNight.night) : { kind: "tip", ...tip };
}
