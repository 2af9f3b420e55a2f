import { useEffect, useState } from "react";

import { onForeground } from "@/lib/app/onForeground";

import { type PowerHint, powerHintFor } from "./powerHint";
import { canScheduleExactAlarms, getBackgroundPowerState } from "./sleepEngine";

/** What the phone's settings may do to the night; read anew whenever the user comes back from them. */
export function useNightWarnings() {
  const [exactAlarmsAllowed, setExactAlarmsAllowed] = useState(true);
  const [powerHint, setPowerHint] = useState<PowerHint | null>(null);

  useEffect(() => {
    const check = () => {
      canScheduleExactAlarms().then(setExactAlarmsAllowed, () => setExactAlarmsAllowed(false));
      getBackgroundPowerState().then(
        (power) => setPowerHint(powerHintFor(power)),
        () => setPowerHint(null),
      );
    };
    check();
    return onForeground(check);
  }, []);

  return { exactAlarmsAllowed, powerHint };
}
