import type { HealthData } from "./types";

const unavailable = () => Promise.reject(new Error("health_unavailable"));

export const withoutHealth: HealthData = {
  integrationEnabled: false,
  availability: async () => ({ available: false, provider: "healthkit", reason: "unsupported" }),
  requestSleepPermission: async () => false,
  readSleep: unavailable,
  openSettings: async () => undefined,
  storageDirectory: unavailable,
  // Such a build has never stored a health record, so a deletion has nothing to remove.
  deleteStorageFiles: async () => undefined,
};
