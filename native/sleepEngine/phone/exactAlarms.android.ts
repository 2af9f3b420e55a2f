import { canScheduleExactAlarms, openSettings } from "react-native-permissions";

import type { SleepEngine } from "../types";

/** Without "Alarms & reminders" Android delivers the wake alarm's notices when it suits the battery. */
export const exactAlarms: Pick<SleepEngine, "canScheduleExactAlarms" | "openExactAlarmSettings"> = {
  canScheduleExactAlarms,
  openExactAlarmSettings: () => openSettings("alarms").catch(() => undefined),
};
