import type { HealthProvider, HealthReadPage } from "@/lib/health/records";
import type { HealthVitals } from "@/lib/health/vitals";

export type HealthAvailability = { available: boolean; provider: HealthProvider; reason: string };

/** The phone's health records. The app only reads them. */
export type HealthData = {
  integrationEnabled: boolean;
  availability(): Promise<HealthAvailability>;
  requestSleepPermission(): Promise<boolean>;
  /**
   * The next page of valid records since `from`; `timeZone` serves those that name none. Fails without
   * permission where the platform tells, and with "health_cursor_expired" when the cursor is too old.
   */
  readSleep(cursor: string | null, from: string, timeZone: string): Promise<HealthReadPage>;
  requestVitalsPermission?(): Promise<boolean>;
  /** A status for every metric, "error" for one that couldn't be read. */
  readSleepVitals?(start: string, end: string): Promise<HealthVitals>;
  openSettings(): Promise<void>;
  storageDirectory(): Promise<string>;
  /** Removes what is kept of one user; without it no account can be deleted completely. */
  deleteStorageFiles?(userId: string): Promise<void>;
};
