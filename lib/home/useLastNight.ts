import { wholeNightScore } from "@/lib/analysis/nightView";
import { useApp } from "@/lib/night/app";
import { dayStamp } from "@/lib/time/dayKeys";

import { sampleNight } from "./sampleNight";

/** Last night; a sample stands in for it until there is one. */
export function useLastNight(now: Date) {
  const { summary } = useApp();
  const night = summary ?? sampleNight(now);
  return {
    night,
    isSample: summary === null,
    endedToday: summary !== null && dayStamp(night.endedAt) === dayStamp(now),
    score: wholeNightScore(night),
  };
}

export type LastNight = ReturnType<typeof useLastNight>;
