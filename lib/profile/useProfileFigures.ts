import { useMemo } from "react";

import { pickSleepHighlights } from "@/lib/analysis/highlights";
import { nightView } from "@/lib/analysis/nightView";
import { useApp } from "@/lib/night/app";
import { useHighlightsEnabled } from "@/lib/night/sleepLab";
import type { SleepSummary } from "@/lib/night/types";
import { sum } from "@/lib/numbers/averages";
import { useSupSummary } from "@/lib/sup/supSummary";

function highlightsOf(nights: readonly SleepSummary[]) {
  const counts = nights.map(({ events }) => pickSleepHighlights(events).length);
  return { count: sum(counts), newestId: nights[counts.findIndex(Boolean)]?.sessionId };
}

/** `lastNight` is null without a night, `balance` without a wallet, and `highlights` while they are switched off. */
export function useProfileFigures() {
  const { nights } = useApp();
  const [latest] = nights;
  const highlightsOn = useHighlightsEnabled();
  const lastNight = useMemo(() => {
    if (!latest) return null;
    const { score, short } = nightView(latest);
    return { id: latest.sessionId, score, short };
  }, [latest]);
  const highlights = useMemo(() => (highlightsOn ? highlightsOf(nights) : null), [highlightsOn, nights]);
  return { lastNight, highlights, balance: useSupSummary().data?.balance ?? null };
}
