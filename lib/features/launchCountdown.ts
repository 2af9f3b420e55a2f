import { useEffect, useMemo, useState } from "react";

import { onForeground } from "@/lib/app/onForeground";

import { useLaunchDays } from "./features";
import {
  battleSignupState,
  type CalendarDay,
  ipLaunchState,
  type LaunchState,
  localDayStart,
  msUntilNextDay,
} from "./launchDays";

/** `at` is the local midnight with which the day begins. */
export type LaunchCountdown = LaunchState & { at: Date };

/** Counts the days to `day`; looks at the calendar again after midnight and when the app comes to the front. */
function useDayCountdown(day: CalendarDay, stateAt: (now: Date, day: CalendarDay) => LaunchState): LaunchCountdown {
  const [now, setNow] = useState(() => new Date());
  const state = stateAt(now, day);
  const { year, month, day: date } = day;
  const at = useMemo(() => localDayStart({ year, month, day: date }), [year, month, date]);

  useEffect(() => onForeground(() => setNow(new Date())), []);
  useEffect(() => {
    if (state.launched) return undefined;
    const timer = setTimeout(() => setNow(new Date()), msUntilNextDay(now));
    return () => clearTimeout(timer);
  }, [now, state.launched]);

  return { ...state, at };
}

/** The day on which the first collectible companions arrive. */
export const useIpLaunch = () => useDayCountdown(useLaunchDays().ip_launch, ipLaunchState);

/** The day from which people can sign up for battles. */
export const useBattleSignup = () => useDayCountdown(useLaunchDays().battle_signup, battleSignupState);
