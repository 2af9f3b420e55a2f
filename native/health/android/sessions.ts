import type { RecordResult } from "react-native-health-connect";

import { HEALTH_STAGE_LIMIT, type HealthSource, type SleepRecord, type SleepStage } from "@/lib/health/records";
import { isKeyOf } from "@/lib/json/isKeyOf";
import { zoneOffsetMinutes } from "@/lib/time/zoneOffset";

import { tidySource, type VitalReading } from "../readings";

/** The library's types leave out the offset that it delivers. */
export type Session = RecordResult<"SleepSession"> & { endZoneOffset?: { totalSeconds: number } | null };

type Metadata = Session["metadata"];

/** By Health Connect's codes; out of bed (3) and awake in bed (7) are awake, too. */
const STAGES: readonly SleepStage[] = ["unknown", "awake", "asleep", "awake", "light", "deep", "rem", "awake"];
const METHODS: readonly SleepRecord["recordingMethod"][] = ["unknown", "automatic", "automatic", "manual"];
const DEVICE_TYPES: Record<number, string> = { 1: "watch", 2: "phone", 4: "ring", 6: "fitness band", 7: "chest strap" };

/** Health Connect tells only the package of the app that wrote a record. */
const APP_NAMES = {
  "com.fitbit.FitbitMobile": "Fitbit",
  "com.garmin.android.apps.connectmobile": "Garmin Connect",
  "com.google.android.apps.fitness": "Google Fit",
  "com.ouraring.oura": "Oura",
  "com.sec.android.app.shealth": "Samsung Health",
};

function sourceOf(metadata: Metadata): HealthSource {
  const app = metadata?.dataOrigin ?? "";
  const device = metadata?.device;
  return tidySource({
    id: device?.model ? `${app}/${device.model}` : app,
    name: isKeyOf(APP_NAMES, app) ? APP_NAMES[app] : device?.model || app,
    manufacturer: device?.manufacturer,
    model: device?.model,
    deviceType: DEVICE_TYPES[device?.type ?? 0],
  });
}

const methodOf = (metadata: Metadata) => METHODS[metadata?.recordingMethod ?? 0] ?? "unknown";

/** In order, within the session and without overlaps, so that one odd stage doesn't cost the whole night. */
function stagesOf({ startTime, endTime, stages = [] }: Session): SleepRecord["stages"] {
  let bound = Date.parse(startTime);
  return [...stages]
    .sort((a, b) => Date.parse(a.startTime) - Date.parse(b.startTime))
    .flatMap((entry) => {
      const start = Math.max(bound, Date.parse(entry.startTime));
      const end = Math.min(Date.parse(endTime), Date.parse(entry.endTime));
      if (!(end > start)) return [];
      bound = end;
      const stage = STAGES[entry.stage] ?? "unknown";
      return { start: new Date(start).toISOString(), end: new Date(end).toISOString(), stage };
    })
    .slice(0, HEALTH_STAGE_LIMIT);
}

export function toSleepRecord(session: Session, timeZone: string): SleepRecord {
  const { metadata, startTime, endTime, endZoneOffset } = session;
  return {
    id: metadata?.id ?? "",
    kind: "session",
    start: startTime,
    end: endTime,
    endOffsetMinutes: endZoneOffset
      ? Math.round(endZoneOffset.totalSeconds / 60)
      : zoneOffsetMinutes(Date.parse(endTime), timeZone),
    stage: null,
    stages: stagesOf(session),
    source: sourceOf(metadata),
    recordingMethod: methodOf(metadata),
  };
}

export function toReading(metadata: Metadata, time: string, value: number): VitalReading {
  return { at: Date.parse(time), value, source: sourceOf(metadata), manual: methodOf(metadata) === "manual" };
}
