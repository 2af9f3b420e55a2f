import { useI18n } from "@/i18n/language";

import { nightClock } from "./nightClock";
import type { SleepSummary } from "./types";

/** Writes the moments of a night as the clocks showed them where it ended. */
export function useNightClock(night: Pick<SleepSummary, "endedAt" | "utcOffsetMin">) {
  const { clock24 } = useI18n();
  return (instant: string | number) => clock24(nightClock(night, instant));
}
