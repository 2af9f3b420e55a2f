import { compactHealthVitals, isHealthVitals } from "@/lib/health/vitals";
import { at } from "@/testing/sleepRecords";

import { appleHealth } from "./appleHealth";
import type { Sample } from "./samples";

const mockSleep = jest.fn();
const mockQuantities = jest.fn();

jest.mock("@kingstinct/react-native-healthkit", () => ({
  requestAuthorization: async () => true,
  queryCategorySamplesWithAnchor: () => mockSleep(),
  queryQuantitySamples: (type: string) => mockQuantities(type),
}));
jest.mock("../phoneStorage", () => ({}));

const sample = (uuid: string, from: string, to: string, metadata: Sample["metadata"] = {}): Sample => ({
  uuid,
  startDate: new Date(at(from)),
  endDate: new Date(at(to)),
  metadata,
  sourceRevision: {
    source: { name: "⌚️".repeat(200), bundleIdentifier: "com.apple.health.1" },
    operatingSystemVersion: "11.0",
    productType: "Watch6,1",
  },
});

test("samples become valid records in their own zone", async () => {
  mockSleep.mockResolvedValue({
    samples: [
      { ...sample("a", "23:00", "01:00"), value: 3 },
      { ...sample("b", "01:00", "02:00", { HKTimeZone: "Asia/Seoul", HKWasUserEntered: true }), value: 5 },
      { ...sample("empty", "02:00", "02:00"), value: 4 },
    ],
    deletedSamples: [{ uuid: "gone" }],
    newAnchor: "anchor",
  });
  expect(await appleHealth.readSleep(null, at("18:00"), "Europe/Berlin")).toMatchObject({
    records: [
      { stage: "light", endOffsetMinutes: 60, recordingMethod: "automatic", source: { deviceType: "Watch6,1" } },
      { stage: "rem", endOffsetMinutes: 540, recordingMethod: "manual" },
    ],
    deletedIds: ["gone"],
    cursor: "anchor",
    hasMore: false,
  });
});

test("oxygen turns into percent, a whole night's sample stays in the window, and a failed metric says so", async () => {
  mockQuantities.mockImplementation(async (type: string) => {
    if (type.endsWith("RespiratoryRate")) throw new Error("Protected data is unavailable");
    if (type.endsWith("OxygenSaturation")) return [{ ...sample("o", "01:00", "01:00"), quantity: 0.97 }];
    return type.endsWith("WristTemperature") ? [{ ...sample("t", "22:30", "07:20"), quantity: 35.6 }] : [];
  });
  const raw = await appleHealth.readSleepVitals?.(at("23:00"), at("07:00"));
  const vitals = raw && compactHealthVitals(raw);
  expect(isHealthVitals(vitals)).toBe(true);
  expect(vitals?.series.map(({ points }) => points[0]?.value)).toEqual([97, 35.6]);
  expect(vitals?.statuses).toContainEqual({ metric: "respiratory_rate", status: "error" });
});
