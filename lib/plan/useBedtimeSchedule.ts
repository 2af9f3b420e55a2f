import { useEffect, useRef, useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { errorKey } from "@/lib/app/appError";
import { useConnectivity } from "@/lib/app/connectivity";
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
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<TranslationKey | null>(null);
  const [status, setStatus] = useState<BedtimeSyncResult | null>(null);
  const saving = useRef(false);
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
  }, []);

  // Also on the way back from the system's settings.
  useEffect(() => {
    if (!enabled || !active || busy) return;
    const asOf = edits.current;
    syncBedtimeReminders().then(
      (result) => asOf === edits.current && setStatus(result),
      () => asOf === edits.current && setError("pushSyncError"),
    );
  }, [enabled, active, busy]);

  const shift = (delta: number) => {
    if (!ready || saving.current) return;
    edits.current += 1;
    setMinutes((current) => wrapMinutes(current + delta));
    setStatus(null);
  };

  const save = async (): Promise<boolean> => {
    if (!ready || saving.current) return false;
    saving.current = true;
    edits.current += 1;
    setBusy(true);
    setError(null);
    setStatus(null);
    const { result, failure } = await turnOnBedtimeReminders(minutes).then(
      (synced) => ({ result: synced, failure: null }),
      (thrown: unknown) => ({ result: null, failure: errorKey(thrown, "pushSyncError") }),
    );
    if (failure !== "pushSaveError") setEnabled(true);
    setStatus(result);
    setError(failure);
    saving.current = false;
    setBusy(false);
    return result === "scheduled";
  };

  return { minutes, opening, ready, busy, error, status, shift, save };
}
