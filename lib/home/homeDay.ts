import type { DayPeriod } from "@/lib/companion/voice";
import type { DayKey } from "@/lib/time/dayKeys";

import type { LastNight } from "./useLastNight";

/** Where in the day home stands; all of its cards go by the same clock. */
export type HomeDay = { now: Date; today: DayKey; period: DayPeriod; lastNight: LastNight };
