import { extentOf, type RecordGroup, stagePieces, toInstant } from "./recordGroups";
import type { HealthSource, SleepStage, StageEntry } from "./records";
import type { Span } from "./valueRules";

export const REPORT_STAGE_ORDER = ["awake", "rem", "light", "deep", "asleep", "unknown"] as const;

const SPECIFIC_STAGES = ["awake", "light", "deep", "rem"] as const;

export type ReportStage = (typeof REPORT_STAGE_ORDER)[number];
export type TimelineEntry = Span & { stage: ReportStage };

/** One source's view of one episode; a figure that it didn't record is null. */
export type SourceReport = Span & {
  source: HealthSource;
  endOffsetMinutes: number;
  timeline: TimelineEntry[];
  stageMs: Record<ReportStage, number>;
  sleepMs: number | null;
  awakeMs: number | null;
  awakeBouts: number | null;
  inBedMs: number | null;
  unclassifiedMs: number;
  hasConflicts: boolean;
  includesManual: boolean;
};

type Slice = { start: number; end: number; active: Set<SleepStage> };

/** The stretches between one edge of a piece and the next, each with the stages that cover it. */
function slicesOf(pieces: readonly StageEntry[]): Slice[] {
  const edges = pieces
    .flatMap(({ start, end, stage }) => [
      { at: Date.parse(start), stage, step: 1 },
      { at: Date.parse(end), stage, step: -1 },
    ])
    .sort((a, b) => a.at - b.at);
  const counts = new Map<SleepStage, number>();
  return edges.flatMap(({ at, stage, step }, index) => {
    counts.set(stage, (counts.get(stage) ?? 0) + step);
    const end = edges[index + 1]?.at ?? at;
    const active = new Set([...counts].filter(([, count]) => count > 0).map(([name]) => name));
    return end > at ? [{ start: at, end, active }] : [];
  });
}

function isConflict({ active }: Slice): boolean {
  const specific = SPECIFIC_STAGES.filter((stage) => active.has(stage));
  return specific.length > 1 || (active.has("awake") && active.has("asleep"));
}

function stageOf(slice: Slice): ReportStage | undefined {
  if (isConflict(slice)) return "unknown";
  return ([...SPECIFIC_STAGES, "asleep", "unknown"] as const).find((stage) => slice.active.has(stage));
}

export function sourceReport(records: RecordGroup): SourceReport {
  const slices = slicesOf(records.flatMap(stagePieces));
  const timeline: TimelineEntry[] = [];
  const stageMs = { awake: 0, asleep: 0, light: 0, deep: 0, rem: 0, unknown: 0 };
  let inBedMs = 0;
  for (const slice of slices) {
    if (slice.active.has("in_bed")) inBedMs += slice.end - slice.start;
    const stage = stageOf(slice);
    if (!stage) continue;
    stageMs[stage] += slice.end - slice.start;
    const last = timeline.at(-1);
    if (last?.stage === stage && last.end === toInstant(slice.start)) last.end = toInstant(slice.end);
    else timeline.push({ start: toInstant(slice.start), end: toInstant(slice.end), stage });
  }

  const { start, end, endOffsetMinutes } = extentOf(records);
  const sleepMs = stageMs.asleep + stageMs.light + stageMs.deep + stageMs.rem;
  return {
    source: records[0].source,
    start: toInstant(start),
    end: toInstant(end),
    endOffsetMinutes,
    timeline,
    stageMs,
    sleepMs: sleepMs || null,
    awakeMs: stageMs.awake || null,
    awakeBouts: timeline.filter(({ stage }) => stage === "awake").length || null,
    inBedMs: inBedMs || null,
    unclassifiedMs: Math.max(0, end - start - sleepMs - stageMs.awake),
    hasConflicts: slices.some(isConflict),
    includesManual: records.some(({ recordingMethod }) => recordingMethod === "manual"),
  };
}
