import { browserDisk } from "@/native/cipherDatabase/browserDisk";

import { collectVitals, pageContent } from "../readings";
import { STORAGE_FOLDER, storageFiles } from "../storageFiles";
import type { HealthData } from "../types";
import { simulatedSleep, simulatedVitals } from "./simulatedSleep";

const PAGE_SIZE = 25;

const permitted = () => localStorage.getItem("desk.health") !== "refused";

/** Stands in for Health Connect at a desk. Its cursor is the end of the last record that it delivered. */
export const simulatedWatch: HealthData = {
  integrationEnabled: true,
  availability: async () => ({ available: true, provider: "health_connect", reason: "simulated" }),
  requestSleepPermission: async () => permitted(),
  async readSleep(cursor, from) {
    if (!permitted()) throw new Error("health_permission_required");
    const after = cursor ?? from;
    const unread = simulatedSleep(Date.parse(after), Date.now()).sort((a, b) => a.end.localeCompare(b.end));
    const last = unread.slice(0, PAGE_SIZE).at(-1)?.end ?? after;
    const page = unread.filter(({ end }) => end <= last);
    const hasMore = page.length < unread.length;
    return { ...pageContent(page, [], from), cursor: last, snapshotDone: !hasMore, hasMore };
  },
  requestVitalsPermission: async () => permitted(),
  readSleepVitals: (start, end) => collectVitals({ start, end }, simulatedVitals({ start, end })),
  openSettings: async () => undefined,
  storageDirectory: async () => STORAGE_FOLDER,
  async deleteStorageFiles(userId) {
    for (const name of storageFiles(userId)) await browserDisk.write(STORAGE_FOLDER, name, null);
  },
};
