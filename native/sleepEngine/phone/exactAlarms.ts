import type { SleepEngine } from "../types";

/** An iPhone's notices always come on the minute. */
export const exactAlarms: Pick<SleepEngine, "canScheduleExactAlarms" | "openExactAlarmSettings"> = {};
