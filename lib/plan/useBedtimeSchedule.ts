import { useEffect, useRef, useState } from "react";

import { errorKey } from "@/lib/app/appError";
import { useConnectivity } from "@/lib/app/connectivity";
import { useAction } from "@/lib/app/useAction";
import { loadPushPreferences } from "@/lib/push/pushPreferences";
import { wrapMinutes } from "@/lib/time/clockTime";

import { turnOnBedtimeReminders } from "./bedtimeInvitation";
import { type BedtimeSyncResult, syncBedtimeReminders } from "./syncBedtimeReminders";
import { DEFAULT_BEDTIME } from "./useStoredBedtime";

/** The bedtime while it is edited, and how its reminders stand. */
export function useBedtimeSchedule() {
  const { active } = useConnectivity();
  const [minutes, setMinutes] = useState(DEFAULT_BEDTIME);
  /** The bedtime as it was read; null until then. */
  const [opening, setOpening] = useState<number | null>(null);
  const [enabled, setEnabled] = useState(false);
  const { busy, error, setError, run } = useAction();
  const [status, setStatus] = useState<BedtimeSyncResult | null>(null);
  const edits = useRef(0);
  const ready = opening !== null;

  useEffect(() => {
    loadPushPreferences().then(
      ({ allowed, bedtime, bedtimeMinutes }) => {
        setMinutes(bedtimeMinutes ?? DEFAULT_BEDTIME);
        setOpening(bedtimeMinutes ?? DEFAULT_BEDTIME);
        setEnabled(allowed && bedtime);
      },
      () => setError("pushSaveError"),
    );
  }, [setError]);

  // Also on the way back from the system's settings.
  useEffect(() => {
    if (!enabled || !active || busy) return;
    const asOf = edits.current;
    syncBedtimeReminders().then(
      (result) => asOf === edits.current && setStatus(result),
      () => asOf === edits.current && setError("pushSyncError"),
    );
  }, [enabled, active, busy, setError]);

  const shift = (delta: number) => {
    if (!ready || busy) return;
    edits.current += 1;
    setMinutes((current) => wrapMinutes(current + delta));
    setStatus(null);
  };

  const save = async (): Promise<boolean> => {
    if (!ready || busy) return false;
    edits.current += 1;
    setStatus(null);
    let result: BedtimeSyncResult | null = null;
    await run(async () => {
      result = await turnOnBedtimeReminders(minutes).catch((failure: unknown) => {
        // The bedtime is stored, though its reminders aren't set.
        if (errorKey(failure, "pushSyncError") !== "pushSaveError") setEnabled(true);
        throw failure;
      });
      setEnabled(true);
      setStatus(result);
    }, "pushSyncError");
    return result === "scheduled";
  };

  return { minutes, opening, ready, busy, error, status, shift, save };
}
