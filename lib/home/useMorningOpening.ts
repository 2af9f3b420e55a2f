import { useEffect, useState } from "react";

import { useIdentity } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { useCheckInToday } from "@/lib/habits/useCheckInToday";
import { useHomeHabits } from "@/lib/habits/useHabits";
import { useApp } from "@/lib/night/app";
import { summaryWasShown } from "@/lib/summary/morningScore";

import type { HomeDay } from "./homeDay";

const OPEN_AFTER_MS = 600;

/** Opened in this run of the app. The night is remembered here, too, in case its stored mark can't be written. */
const opened = { nightId: "", checkIn: "" };

/** In the morning opens the new night's summary, then the check-in, each once. True while one may still come. */
export function useMorningOpening({ today, period, lastNight }: HomeDay, mayOpen: boolean): boolean {
  const { isRecording } = useApp();
  const loaded = useHomeHabits().log !== null;
  const checkInDue = useCheckInToday(today)?.opensItself ?? false;
  const personDay = `${useIdentity()}:${today}`;
  const nightId = lastNight.endedToday ? lastNight.night.sessionId : null;
  const morning = period === "morning" && !isRecording;
  const armed = morning && mayOpen && loaded;
  const agenda = `${personDay}:${nightId}`;
  const [settled, setSettled] = useState<string | null>(null);

  useEffect(() => {
    if (!armed) return undefined;
    let current = true;
    const openNext = async () => {
      const unseen = nightId !== null && nightId !== opened.nightId && !(await summaryWasShown(nightId));
      if (!current) return;
      if (unseen) {
        opened.nightId = nightId;
        open({ pathname: "/night-summary", params: { id: nightId } });
      } else if (checkInDue && opened.checkIn !== personDay) {
        opened.checkIn = personDay;
        open("/check-in");
      } else setSettled(agenda);
    };
    const timer = setTimeout(() => void openNext(), OPEN_AFTER_MS);
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [armed, nightId, checkInDue, personDay, agenda]);

  return morning && settled !== agenda;
}
