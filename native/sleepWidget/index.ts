import type { SleepWidgetSurface } from "./types";

/** Only phones have home screens with widgets. */
export const sleepWidget: SleepWidgetSurface = { replaceTimeline: async () => undefined };
