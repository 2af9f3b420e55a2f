import { useEffect } from "react";

import { translate } from "@/i18n/translate";
import { useApp } from "@/lib/night/app";
import { formatClockDate } from "@/lib/night/deviceClock";
import { cancelPendingWakeAlarm, getPendingWakeAlarm } from "@/lib/night/sleepEngine";
import { showDialog } from "@/ui/dialogQueue";

/** Asks what to do with the wake alarm that an interrupted night left behind. */
export async function offerRecoveredAlarmChoice(formatClockTime: (time: Date) => string): Promise<void> {
  const alarm = await getPendingWakeAlarm();
  if (alarm === null) return;
  showDialog(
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
  const { recoveredNights } = useApp();
  useEffect(() => {
    if (recoveredNights > 0) offerRecoveredAlarmChoice(formatClockDate).catch(() => undefined);
  }, [recoveredNights]);
  return null;
}
