import type { SleepEngine } from "./types";

/** Null where this build can't record; the app then starts and shows stored nights all the same. */
export const sleepEngine: SleepEngine | null = null;
