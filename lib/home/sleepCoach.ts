import type { TextKey, TranslationKey } from "@/i18n/translate";
import type { SleepSummary } from "@/lib/night/types";
import { HOUR } from "@/lib/time/durations";

const RESTLESS_DISRUPTIONS = 3;

type Verdict = Record<"scoreKey" | "lengthKey" | "patternKey", TextKey> & { tips: TranslationKey[] };

function scoreKey(score: number): TextKey {
  if (score >= 80) return "insightScoreStrong";
  return score >= 60 ? "insightScoreSteady" : "insightScoreLow";
}

function lengthKey(hours: number): TextKey {
  if (hours < 6) return "insightShortNight";
  return hours > 9 ? "insightLongNight" : "insightSolidNight";
}

/** A short verdict on one night, as text keys. */
export function sleepCoach({ sleepMs, durationMs, score, eventCounts }: SleepSummary): Verdict {
  const { snore, movement, noise, talk, cough } = eventCounts;
  const disruptions = movement + noise + talk + cough;
  const keys = { scoreKey: scoreKey(score), lengthKey: lengthKey((sleepMs ?? durationMs) / HOUR) };
  if (snore > 0 && snore >= disruptions) {
    return { ...keys, patternKey: "insightSnoreNight", tips: ["tipSideSleep", "tipCaffeine", "tipSameBedtime"] };
  }
  if (disruptions >= RESTLESS_DISRUPTIONS) {
    return { ...keys, patternKey: "insightRestlessNight", tips: ["tipPhoneAway", "tipCoolRoom", "tipWindDown"] };
  }
  const tips: TranslationKey[] =
    keys.lengthKey === "insightShortNight"
      ? ["tipWindDown", "tipPhoneAway", "tipSameBedtime"]
      : ["tipSameBedtime", "tipCoolRoom", "tipWindDown"];
  return { ...keys, patternKey: "insightQuietNight", tips };
}
