import { useEffect } from "react";

import { translate } from "@/i18n/translate";
import { useApp } from "@/lib/night/app";
import { formatClockDate } from "@/lib/night/deviceClock";
import { cancelPendingWakeAlarm, getPendingWakeAlarm } from "@/lib/night/sleepEngine";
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
    // The alarm is still to come, so it is night.
    { night: true },
  );
}

/** Renders nothing; asks once after every recovery. */
export function RecoveredAlarmChoice() {
  const { recoveredNights, isRecording } = useApp();
  useEffect(() => {
    // A new night sets an alarm of its own.
    if (recoveredNights === 0 || isRecording) return undefined;
    const question = offerRecoveredAlarmChoice(formatClockDate).catch(() => undefined);
    return () => void question.then((takeBack) => takeBack?.());
  }, [recoveredNights, isRecording]);
  return null;
}
