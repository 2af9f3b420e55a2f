import {
  isHealthDataAvailableAsync,
  type ObjectTypeIdentifier,
  type QuantityTypeIdentifier,
  queryCategorySamples,
  queryCategorySamplesWithAnchor,
  queryQuantitySamples,
  requestAuthorization,
  type UnitForIdentifier,
} from "@kingstinct/react-native-healthkit";
import { Linking, Platform } from "react-native";

import type { Span } from "@/lib/health/valueRules";

import { backInFront } from "../backInFront";
import { deleteStorageFiles, storageDirectory } from "../phoneStorage";
import { collectVitals, pageContent, type VitalReaders } from "../readings";
import type { HealthData } from "../types";
import { toReading, toSleepRecord } from "./samples";

const SLEEP = "HKCategoryTypeIdentifierSleepAnalysis";
const HEART_RATE = "HKQuantityTypeIdentifierHeartRate";
const HRV = "HKQuantityTypeIdentifierHeartRateVariabilitySDNN";
const RESPIRATION = "HKQuantityTypeIdentifierRespiratoryRate";
const OXYGEN = "HKQuantityTypeIdentifierOxygenSaturation";
const TEMPERATURE = "HKQuantityTypeIdentifierAppleSleepingWristTemperature";
const DISTURBANCES = "HKQuantityTypeIdentifierAppleSleepingBreathingDisturbances";
const APNEA = "HKCategoryTypeIdentifierSleepApneaEvent";

const PAGE_SIZE = 500;
const NO_LIMIT = 0;
const HEALTH_APP = "x-apple-health://";

const knowsBreathing = () => parseInt(String(Platform.Version), 10) >= 18;

/** Apple Health never tells whether reading was refused: a refusal looks like an empty library. */
async function askFor(toRead: ObjectTypeIdentifier[]): Promise<boolean> {
  const asked = await requestAuthorization({ toRead });
  await backInFront();
  return asked;
}

function vitalReaders(window: Span): VitalReaders {
  const filter = { date: { startDate: new Date(window.start), endDate: new Date(window.end) } };
  const quantity =
    <Type extends QuantityTypeIdentifier>(type: Type, unit: UnitForIdentifier<Type>, scale = 1) =>
    async () => {
      const samples = await queryQuantitySamples(type, { filter, unit, limit: NO_LIMIT });
      return samples.map((sample) => toReading(sample, sample.quantity * scale, window));
    };
  // A notification covers weeks; it belongs to the night in which it ends.
  const apneaNotifications = async () => {
    const samples = await queryCategorySamples(APNEA, { filter, limit: NO_LIMIT });
    return samples.filter(({ endDate }) => endDate <= filter.date.endDate).map((one) => toReading(one, 1, window));
  };
  return {
    heart_rate: quantity(HEART_RATE, "count/min"),
    hrv_sdnn: quantity(HRV, "ms"),
    respiratory_rate: quantity(RESPIRATION, "count/min"),
    // Despite its unit, a fraction.
    oxygen_saturation: quantity(OXYGEN, "%", 100),
    wrist_temperature: quantity(TEMPERATURE, "degC"),
    ...(knowsBreathing() && {
      breathing_disturbances: quantity(DISTURBANCES, "count"),
      sleep_apnea_notification: apneaNotifications,
    }),
  };
}

export const appleHealth: HealthData = {
  integrationEnabled: true,
  async availability() {
    const available = await isHealthDataAvailableAsync();
    return { available, provider: "healthkit", reason: available ? "available" : "unsupported" };
  },
  requestSleepPermission: () => askFor([SLEEP]),
  async readSleep(cursor, from, timeZone) {
    // A connection outlives a reinstall, and a query that was never asked for can crash. Asked once, this shows nothing.
    if (cursor === null) await requestAuthorization({ toRead: [SLEEP] });
    const { samples, deletedSamples, newAnchor } = await queryCategorySamplesWithAnchor(SLEEP, {
      anchor: cursor ?? undefined,
      limit: PAGE_SIZE,
      filter: { date: { startDate: new Date(from) } },
    });
    const records = samples.map((sample) => toSleepRecord(sample, timeZone));
    const deletedIds = deletedSamples.map(({ uuid }) => uuid);
    const hasMore = records.length + deletedIds.length >= PAGE_SIZE;
    return { ...pageContent(records, deletedIds, from), cursor: newAnchor, snapshotDone: !hasMore, hasMore };
  },
  requestVitalsPermission() {
    const breathing: ObjectTypeIdentifier[] = knowsBreathing() ? [DISTURBANCES, APNEA] : [];
    return askFor([HEART_RATE, HRV, RESPIRATION, OXYGEN, TEMPERATURE, ...breathing]);
  },
  readSleepVitals: (start, end) => collectVitals({ start, end }, vitalReaders({ start, end })),
  // What an app may read is set in the Health app, not on the app's page in the settings.
  openSettings: () => Linking.openURL(HEALTH_APP).catch(() => Linking.openSettings()),
  storageDirectory,
  deleteStorageFiles,
};
