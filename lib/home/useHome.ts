import { useIsFocused } from "expo-router";

import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { useCampaignRefresh } from "@/lib/campaigns/campaigns";
import { useCampaignReminder } from "@/lib/campaigns/useCampaignReminder";
import { useIpBoxes } from "@/lib/companion/useIpBoxes";
import { useBedtimeReminderInvitation } from "@/lib/plan/useBedtimeReminderInvitation";
import { dayStamp } from "@/lib/time/dayKeys";
import { useAnySheetOpen } from "@/ui/openSheets";

import { dayPeriod } from "./dayPeriod";
import type { HomeDay } from "./homeDay";
import { useCoach } from "./useCoach";
import { useLastNight } from "./useLastNight";
import { useMorningOpening } from "./useMorningOpening";
import { usePlanClaims } from "./usePlanClaims";
import { useStreak } from "./useStreak";

/** What home's blocks share, and all that it does without a tap. */
export function useHome() {
  const focused = useIsFocused();
  const now = useMinuteClock();
  const day: HomeDay = { now, today: dayStamp(now), period: dayPeriod(now), lastNight: useLastNight(now) };
  const { streak, week, moment, dismiss } = useStreak(day);
  const { boxes, companion } = useIpBoxes();
  useCampaignRefresh(focused);
  usePlanClaims(now);

  // One thing asks for attention at a time: the tour, the morning's screens, the streak, and last the dialogs.
  const sheetOpen = useAnySheetOpen();
  const coach = useCoach(sheetOpen);
  const free = focused && coach.done && !sheetOpen;
  const morningAhead = useMorningOpening(day, free);
  const calm = free && !morningAhead;
  useBedtimeReminderInvitation(calm && !moment);
  useCampaignReminder(calm && !moment);

  const celebrated = calm ? moment : null;
  return {
    day,
    coach,
    chip: { streak, week, celebrate: celebrated !== null },
    banner: celebrated && { moment: celebrated, onDone: dismiss },
    collection: { companion, sealed: boxes.filter(({ status }) => status === "sealed").length },
  };
}

export type Home = ReturnType<typeof useHome>;
