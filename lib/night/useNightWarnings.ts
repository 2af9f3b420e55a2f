import { useEffect, useState } from "react";
import { AppState } from "react-native";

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
    const app = AppState.addEventListener("change", (state) => {
      if (state === "active") check();
    });
    return () => app.remove();
  }, []);

  return { exactAlarmsAllowed, powerHint };
}
