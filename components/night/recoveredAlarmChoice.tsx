import { useEffect, useReducer } from "react";

import { translate } from "@/i18n/translate";
import { useConnectivity } from "@/lib/app/connectivity";
import { useApp } from "@/lib/night/app";
import { formatClockDate } from "@/lib/night/deviceClock";
import { addWakeAlarmListener, cancelPendingWakeAlarm, getPendingWakeAlarm } from "@/lib/night/sleepEngine";
import { showDialog } from "@/ui/dialogQueue";

/** Asks what to do with the wake alarm that an interrupted night left behind; the result takes the question back. */
export async function offerRecoveredAlarmChoice(
  formatClockTime: (time: Date) => string,
): Promise<(() => void) | undefined> {
  const alarm = await getPendingWakeAlarm();
  if (alarm === null) return undefined;
  return showDialog(
    translate("recoveredAlarmTitle"),
    translate("recoveredAlarmMessage", { value0: formatClockTime(new Date(alarm)) }),
    [
      { text: translate("recoveredAlarmKeep"), style: "cancel" },
      {
        text: translate("recoveredAlarmCancel"),
        onPress: () => void cancelPendingWakeAlarm().catch(() => undefined),
      },
    ],
    // The alarm is still to come, or it rings.
    { night: true },
  );
}

/**
 * Renders nothing; asks whenever somebody opens the app, and once the alarm rings: nothing else can cancel or end the
 * alarm of a night that isn't recorded any more.
 */
export function RecoveredAlarmChoice() {
  const { ready, recoveredNights, isRecording, busy } = useApp();
  const { active } = useConnectivity();
  const [changes, changed] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const following = addWakeAlarmListener(changed);
    return () => following.remove();
  }, []);
  // A new night sets an alarm of its own.
  const asks = ready && active && !isRecording && !busy;
  useEffect(() => {
    if (!asks) return undefined;
    const question = offerRecoveredAlarmChoice(formatClockDate).catch(() => undefined);
    return () => void question.then((takeBack) => takeBack?.());
  }, [asks, recoveredNights, changes]);
  return null;
}
