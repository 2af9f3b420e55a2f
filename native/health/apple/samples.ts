import type { BaseSample, CategorySample } from "@kingstinct/react-native-healthkit";

import type { HealthSource, SleepRecord, SleepStage } from "@/lib/health/records";
import type { Span } from "@/lib/health/valueRules";
import { clamp } from "@/lib/numbers/clamp";
import { isTimeZone } from "@/lib/time/dayKeys";
import { zoneOffsetMinutes } from "@/lib/time/zoneOffset";

import { tidySource, type VitalReading } from "../readings";

/** By the value of a sleep analysis sample. */
const STAGES: readonly SleepStage[] = ["in_bed", "asleep", "awake", "light", "deep", "rem"];

export type Sample = Pick<BaseSample, "uuid" | "startDate" | "endDate" | "sourceRevision" | "device" | "metadata">;

function sourceOf({ sourceRevision: { source, productType }, device }: Sample): HealthSource {
  return tidySource({
    id: source.bundleIdentifier,
    name: source.name,
    manufacturer: device?.manufacturer,
    model: device?.name ?? device?.model,
    deviceType: device?.hardwareVersion ?? productType,
  });
}

function wasEntered({ metadata }: Sample): boolean {
  return metadata.HKWasUserEntered === true || metadata.HKWasUserEntered === 1;
}

export function toSleepRecord(sample: Sample & Pick<CategorySample, "value">, timeZone: string): SleepRecord {
  const ownZone = sample.metadata.HKTimeZone;
  return {
    id: sample.uuid,
    kind: "sample",
    start: sample.startDate.toISOString(),
    end: sample.endDate.toISOString(),
    endOffsetMinutes: zoneOffsetMinutes(sample.endDate.getTime(), isTimeZone(ownZone) ? ownZone : timeZone),
    stage: STAGES[sample.value] ?? "unknown",
    stages: [],
    source: sourceOf(sample),
    recordingMethod: wasEntered(sample) ? "manual" : "automatic",
  };
}

/** Wrist temperature and breathing come as one sample for the whole night, which may reach beyond the window. */
export function toReading(sample: Sample, value: number, { start, end }: Span): VitalReading {
  const at = clamp(sample.endDate.getTime(), Date.parse(start), Date.parse(end));
  return { at, value, source: sourceOf(sample), manual: wasEntered(sample) };
}
