import { useMemo, useState } from "react";

import { nextAlarmAt } from "@/lib/night/nightTimes";
import type { SleepSummary } from "@/lib/night/types";
import { personalSleepMinutes, suggestedWakeMinutes } from "@/lib/plan/reminders";
import { useStoredPushPreferences } from "@/lib/plan/useStoredBedtime";
import { useWindDownAlarm } from "@/lib/sound/windDown";

/** The user's bedtime as a minute of the day; null while they want no reminder of it. */
function useBedtimeMinutes(): number | null {
  const stored = useStoredPushPreferences();
  return stored?.allowed && stored.bedtime ? stored.bedtimeMinutes : null;
}

/** When tonight's alarm rings: as chosen here, else after a good night's sleep from bedtime on, else at 7:30. */
export function useWakeAlarm(nights: readonly SleepSummary[]) {
  const [opened] = useState(() => ({ at: Date.now(), alarm: nextAlarmAt() }));
  const [chosen, setAlarm] = useState<Date | null>(null);
  const bedtime = useBedtimeMinutes();
  const sleepMinutes = useMemo(() => personalSleepMinutes(nights, opened.at).minutes, [nights, opened]);

  const suggested = useMemo(() => {
    if (bedtime === null) return opened.alarm;
    const wake = suggestedWakeMinutes(bedtime, sleepMinutes);
    return nextAlarmAt(Math.floor(wake / 60), wake % 60);
  }, [bedtime, sleepMinutes, opened]);
  const alarm = chosen ?? suggested;
  useWindDownAlarm(alarm);

  return { alarm, setAlarm, bedtime };
}
