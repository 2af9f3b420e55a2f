import type { translate } from "@/i18n/translate";
import { HABIT_LABELS } from "@/lib/habits/habitLabels";
import type { SleepProfile } from "@/lib/habits/sleepProfile";
import type { SleepSummary } from "@/lib/night/types";

import { deepHeadline } from "./deepAnswers";
import { type DeepReading, deepReading } from "./deepReading";
import { type AiFinding, aiFindings } from "./findings";

/** What the companion makes of a night. */
export type NightReading = {
  reading: DeepReading;
  findings: AiFinding[];
  headline: string;
  versus: string | null;
};

export function aiReading(
  night: SleepSummary,
  nights: readonly SleepSummary[],
  profile: Pick<SleepProfile, "sensitivities"> | null,
  t: typeof translate,
): NightReading {
  const reading = deepReading(night, nights, profile);
  // A habit without a label can't be shown.
  const findings = aiFindings(night, nights, reading).filter(
    (finding) => finding.id !== "cause" || HABIT_LABELS[finding.habit],
  );
  return { reading, findings, ...deepHeadline(reading, t) };
}
