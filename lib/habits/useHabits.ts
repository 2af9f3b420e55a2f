import { useCallback, useEffect, useMemo } from "react";

import { useRecord } from "@/lib/account/useRecord";
import { createRecordStore } from "@/lib/store/recordStore";
import { dayStamp, type DayKey } from "@/lib/time/dayKeys";

import {
  emptyHabits,
  type HabitDay,
  type Habits,
  HOME_HABITS_KEY,
  parseHabits,
  pruneHabits,
  updateDay,
} from "./habits";

const RETRY_MS = 5_000;

export const habitsStore = createRecordStore<Habits>({
  key: HOME_HABITS_KEY,
  parse: parseHabits,
  empty: emptyHabits(),
  keepUnsaved: true,
  stringify: (log) => JSON.stringify(pruneHabits(log, dayStamp(new Date()))),
});

/** The current user's check-in log, the same on every screen; null until it is read. */
export function useHomeHabits() {
  const { status, value, update: change, retry } = useRecord(habitsStore);

  // No screen offers a retry for the log, so a failed read is retried until it works.
  useEffect(() => {
    if (status !== "failed") return undefined;
    const timer = setInterval(retry, RETRY_MS);
    return () => clearInterval(timer);
  }, [status, retry]);

  /** Tells whether the change was saved; one that wasn't stays, and goes with the next save. */
  const updateLog = useCallback(
    (edit: (log: Habits) => Habits) =>
      change(edit).then(
        () => true,
        () => false,
      ),
    [change],
  );
  const update = useCallback(
    (day: DayKey, edit: (entry: HabitDay) => HabitDay) => updateLog((log) => updateDay(log, day, edit)),
    [updateLog],
  );
  const log = status === "ready" ? value : null;
  return useMemo(() => ({ log, updateLog, update }), [log, updateLog, update]);
}
