import type { HealthConnection, HealthReadPage, SleepRecord, SleepStage } from "@/lib/health/records";

/** A clock time in UTC of the night to 10 March 2024. */
export const at = (clock: string) => `2024-03-${clock >= "18:00" ? "09" : "10"}T${clock}:00.000Z`;

export const sourceNamed = (id: string) => ({ id, name: id, manufacturer: null, model: null, deviceType: null });

export function session(id: string, change: Partial<SleepRecord> = {}): SleepRecord {
  return {
    id,
    kind: "session",
    start: at("23:00"),
    end: at("07:00"),
    endOffsetMinutes: 0,
    stage: null,
    stages: [],
    source: sourceNamed("watch"),
    recordingMethod: "automatic",
    ...change,
  };
}

export function sample(stage: SleepStage, from: string, to: string, source = "ring"): SleepRecord {
  const change = { start: at(from), end: at(to), stage, source: sourceNamed(source) };
  return session(`${source}-${stage}-${from}`, { ...change, kind: "sample" });
}

export function readPage(change: Partial<HealthReadPage> = {}): HealthReadPage {
  return { records: [], deletedIds: [], cursor: "next", snapshotDone: true, hasMore: false, ...change };
}

export const CONNECTION: HealthConnection = {
  id: "0b1f6c1e-52a4-4c0e-9d55-7f1f0c6b8a11",
  provider: "health_connect",
  libraryId: "library",
  status: "active",
  generation: 1,
  lastSequence: 7,
  lastSyncedAt: null,
  publicParticipation: false,
};
