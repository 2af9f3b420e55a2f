import { useEffect, useRef, useState } from "react";

import { useIdentity } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { useCheckInToday } from "@/lib/habits/useCheckInToday";
import { useHomeHabits } from "@/lib/habits/useHabits";
import { useApp } from "@/lib/night/app";
import { summaryWasShown } from "@/lib/summary/morningScore";

import type { HomeDay } from "./homeDay";

const OPEN_AFTER_MS = 600;

/** In the morning opens the new night's summary, then the check-in, each once. True while one may still come. */
export function useMorningOpening({ today, period, lastNight }: HomeDay, mayOpen: boolean): boolean {
  const { isRecording, historyPhase } = useApp();
  const loaded = useHomeHabits().log !== null;
  const checkInDue = useCheckInToday(today)?.opensItself ?? false;
  const personDay = `${useIdentity()}:${today}`;
  const nightId = lastNight.endedToday ? lastNight.night.sessionId : null;
  const morning = period === "morning" && !isRecording;
  const armed = morning && mayOpen && loaded;
  // Last night may have been recorded on another device, and its summary comes before the check-in.
  const awaited = nightId === null && historyPhase === "syncing";
  const agenda = `${personDay}:${nightId}`;
  const [settled, setSettled] = useState<string | null>(null);
  // The night is remembered here, too, in case its stored mark can't be written.
  const opened = useRef({ nightId: "", checkIn: "" });

  useEffect(() => {
    if (!armed || awaited) return undefined;
    let current = true;
    const openNext = async () => {
      const unseen = nightId !== null && nightId !== opened.current.nightId && !(await summaryWasShown(nightId));
      if (!current) return;
      if (unseen) {
        opened.current.nightId = nightId;
        open({ pathname: "/night-summary", params: { id: nightId } });
      } else if (checkInDue && opened.current.checkIn !== personDay) {
        opened.current.checkIn = personDay;
        open("/check-in");
      } else setSettled(agenda);
    };
    const timer = setTimeout(() => void openNext(), OPEN_AFTER_MS);
    return () => {
      current = false;
      clearTimeout(timer);
    };
  }, [armed, awaited, nightId, checkInDue, personDay, agenda]);

  return morning && settled !== agenda;
}
