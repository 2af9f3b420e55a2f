import { useFocusEffect } from "expo-router";
import { useCallback } from "react";

import { accountDataOpen } from "@/lib/app/accountData";
import type { SleepSummary } from "@/lib/night/types";

import { markQuestReportViewed } from "./questMarks";
import { syncQuestRewards } from "./questRewards";

/** Looking at a night's report does the day's report quest; after a failure the next look tries again. */
export function useReportQuest(night: SleepSummary | null | undefined): void {
  useFocusEffect(
    useCallback(() => {
      if (!night) return;
      accountDataOpen()
        .then(() => markQuestReportViewed())
        .then(() => syncQuestRewards({ report: true }))
        .catch(() => undefined);
    }, [night]),
  );
}
