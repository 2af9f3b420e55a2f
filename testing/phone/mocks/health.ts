import type { SleepStage } from "@/lib/health/records";
import { DAY } from "@/lib/time/durations";
import { simulatedSleep, WATCH } from "@/native/health/desk/simulatedSleep";
import { cipherDatabase } from "@/testing/memoryCipher";

const lastNights = () => simulatedSleep(Date.now() - 3 * DAY, Date.now()).filter(({ source }) => source === WATCH);

const APPLE_STAGES: SleepStage[] = ["in_bed", "asleep", "awake", "light", "deep", "rem"];
const ANDROID_STAGES: (SleepStage | null)[] = ["unknown", "awake", "asleep", null, "light", "deep", "rem"];

const appleSample = (start: string | Date, end: string | Date) => ({
  uuid: String(start),
  startDate: new Date(start),
  endDate: new Date(end),
  sourceRevision: { source: { name: "Test watch", bundleIdentifier: "test.watch" } },
  metadata: {},
});

/** Three nights of sleep, and a pulse of 58. */
export const healthKit = {
  isHealthDataAvailableAsync: async () => true,
  requestAuthorization: async () => true,
  queryCategorySamplesWithAnchor: async (_type: string, { anchor }: { anchor?: string }) => ({
    samples: (anchor ? [] : lastNights())
      .flatMap(({ stages }) => stages)
      .map(({ start, end, stage }) => ({ ...appleSample(start, end), value: APPLE_STAGES.indexOf(stage) })),
    deletedSamples: [],
    newAnchor: "anchor",
  }),
  queryCategorySamples: async () => [],
  queryQuantitySamples: async (type: string, { filter: { date } }: { filter: { date: { startDate: Date } } }) =>
    type.endsWith("HeartRate") ? [{ ...appleSample(date.startDate, date.startDate), quantity: 58 }] : [],
};

const origin = { dataOrigin: "test.watch", device: { model: "Test watch", type: 1 } };

function androidRecords(type: string, time: string) {
  if (type === "HeartRate") return [{ metadata: origin, samples: [{ time, beatsPerMinute: 58 }] }];
  return lastNights().map(({ id, start, end, stages }) => ({
    metadata: { ...origin, id },
    startTime: start,
    endTime: end,
    stages: stages.map((one) => ({ startTime: one.start, endTime: one.end, stage: ANDROID_STAGES.indexOf(one.stage) })),
  }));
}

/** The same nights and pulse. */
export const healthConnect = {
  SdkAvailabilityStatus: { SDK_AVAILABLE: 3 },
  getSdkStatus: async () => 3,
  initialize: async () => true,
  requestPermission: async () => [],
  getGrantedPermissions: async () =>
    ["SleepSession", "HeartRate"].map((recordType) => ({ accessType: "read", recordType })),
  getChanges: async () => ({ upsertionChanges: [], deletionChanges: [], nextChangesToken: "token", hasMore: false }),
  readRecords: async (type: string, { timeRangeFilter }: { timeRangeFilter: { startTime: string } }) => ({
    records: androidRecords(type, timeRangeFilter.startTime),
  }),
};

export const sqlite = {
  async openDatabaseAsync(name: string, _options: unknown, directory: string) {
    const { exec, run, rows, transaction, close } = await cipherDatabase.open(name, directory);
    return { execAsync: exec, runAsync: run, getAllAsync: rows, withTransactionAsync: transaction, closeAsync: close };
  },
  deleteDatabaseAsync: cipherDatabase.remove,
};
