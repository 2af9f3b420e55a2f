import * as json from "@/lib/json/readers";
import type { EngineNight, SleepEvent } from "@/lib/night/types";

import type { KeptClip } from "./highlightClips";
import type { NightFiles } from "./ports";
import type { DetectedEvent, NightReading } from "./types";

const PREFIX = "night.";

/** What is known of a night that the app hasn't stored yet. */
export type NightEntry = {
  id: string;
  startedAt: number;
  /** False while the night is recorded; a night found so was interrupted. */
  ended: boolean;
  reading: NightReading | null;
  restartFailures: number;
  clips: KeptClip[];
  /** When the soundscape played, in milliseconds of the night; the last one may still play. */
  soundscapes: { from: number; to?: number }[];
};

/** The engine wrote it itself, so this checks only what `engineNight` can't do without. */
function isReading(value: unknown): value is NightReading {
  return (
    json.isObject(value) &&
    [value.durationMs, value.sleepMs, value.asleepMs ?? 0, value.awakeMs ?? 0].every(Number.isFinite) &&
    Array.isArray(value.events) &&
    value.events.every(isEvent)
  );
}

const isEvent = (value: unknown): value is DetectedEvent =>
  json.isObject(value) && [value.startedMs, value.durationMs].every(Number.isFinite);

const isClip = (value: unknown): value is KeptClip => isEvent(value) && "id" in value;

/** A damaged reading leaves the night without its results, like one that was cut off before its first. */
const readEntry = json.object<NightEntry>({
  id: json.nonEmptyString,
  startedAt: json.number,
  ended: json.flag,
  reading: json.or(json.guarded(isReading), null),
  restartFailures: json.or(json.count, 0),
  clips: json.rows(json.guarded(isClip)),
  soundscapes: json.rows(json.object({ from: json.number, to: json.optional(json.number) })),
});

/** Keeps each night until the app says that it is safe elsewhere. */
export function createNightJournal(files: NightFiles) {
  // A night that the storage didn't take is not lost while the app lives.
  const own = new Map<string, NightEntry>();
  let queue: Promise<unknown> = Promise.resolve();

  /** One after the other, so that an older state never lands on a newer one. */
  function inTurn(work: () => Promise<unknown>): Promise<void> {
    const done = queue.then(work).then(
      () => undefined,
      () => undefined,
    );
    queue = done;
    return done;
  }

  async function read(name: string): Promise<NightEntry | null> {
    const known = own.get(name.slice(PREFIX.length));
    if (known) return known;
    try {
      return json.parse(await files.text(name), readEntry);
    } catch {
      return null;
    }
  }

  return {
    write(entry: NightEntry): Promise<void> {
      own.set(entry.id, entry);
      return inTurn(() => files.write(PREFIX + entry.id, JSON.stringify(entry)));
    },
    /** The earliest first. */
    async waiting(): Promise<NightEntry[]> {
      await queue;
      const stored = (await files.names().catch(() => [])).filter((name) => name.startsWith(PREFIX));
      const names = new Set([...stored, ...[...own.keys()].map((id) => PREFIX + id)]);
      const entries = await Promise.all([...names].map(read));
      return entries.filter((entry) => entry !== null).sort((a, b) => a.startedAt - b.startedAt);
    },
    forget(id: string): Promise<void> {
      own.delete(id);
      return inTurn(() => files.remove([PREFIX + id]));
    },
    /** Nothing is written any more once this resolves. */
    forgetAll(): Promise<void> {
      own.clear();
      return inTurn(async () => undefined);
    },
  };
}

export type NightJournal = ReturnType<typeof createNightJournal>;

export function engineNight(entry: NightEntry): EngineNight {
  const { reading, startedAt } = entry;
  const durationMs = reading?.durationMs ?? 0;
  const at = (ms: number) => new Date(startedAt + ms).toISOString();
  const night: EngineNight = {
    sessionId: entry.id,
    startedAt: at(0),
    endedAt: at(durationMs),
    durationMs,
    captureMode: "microphone",
    recovered: !entry.ended,
  };
  if (!reading) return { ...night, sleepMs: 0 };
  return {
    ...night,
    sleepMs: Math.max(0, Math.min(durationMs, reading.sleepMs)),
    ...(reading.asleepMs !== null && { asleepAt: at(reading.asleepMs) }),
    ...(reading.awakeMs !== null && { awakeAt: at(reading.awakeMs) }),
    unobservedMs: reading.unobservedMs,
    quietRatio: reading.quietRatio,
    snoreMs: reading.snoreMs,
    eventCounts: reading.eventCounts,
    events: reading.events.map((event) => sleepEvent(event, entry)),
    ...(reading.analysis && { analysis: reading.analysis }),
    ...(reading.analysisFallback && { analysisFallback: reading.analysisFallback }),
    ...(reading.shadowDiff && { shadowDiff: reading.shadowDiff }),
    captureDiagnostics: {
      restartFailureCount: entry.restartFailures,
      maxAnalysisGapMs: reading.maxAnalysisGapMs,
      analyzedAudioMs: reading.analyzedMs,
    },
  };
}

function sleepEvent(event: DetectedEvent, { startedAt, clips, soundscapes }: NightEntry): SleepEvent {
  const { kind, startedMs, durationMs, confidence } = event;
  const endedMs = startedMs + durationMs;
  // The detector may have joined the event with its neighbours after its sound was kept.
  const clip = clips.find(
    (one) => one.kind === kind && one.startedMs < endedMs && one.startedMs + one.durationMs > startedMs,
  );
  const duringSoundscape = soundscapes.some(({ from, to = Infinity }) => from < endedMs && to > startedMs);
  return {
    kind,
    startedAt: new Date(startedAt + startedMs).toISOString(),
    durationMs,
    confidence,
    ...(clip && { audioClipId: clip.id }),
    ...(duringSoundscape && { duringSoundscape }),
  };
}
