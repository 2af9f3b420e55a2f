import * as json from "@/lib/json/readers";
import type { BuddyId } from "@/lib/night/types";

import { readBuddyId } from "./recipe";
import { asPhraseIds, type PhraseId, REVIEW_PHRASE_PICK_MAX } from "./vocabulary";

export const REPORT_FEELINGS = ["great", "better", "same", "worse"] as const;
export type ReportFeeling = (typeof REPORT_FEELINGS)[number];

const STATUSES = ["published", "pending", "rejected"] as const;

/** One person's review of a recipe. */
export type RecipeReport = {
  id: string;
  feeling: ReportFeeling | null;
  phrases: PhraseId[];
  /** The free text of an older review. */
  body: string;
  status: (typeof STATUSES)[number];
  mine: boolean;
  author?: { displayName: string; buddyId: BuddyId | null };
  nights: number;
  delta: number | null;
};

export type Verdict = Pick<RecipeReport, "feeling" | "phrases">;

export type ReportSummary = { total: number; feelings: Record<ReportFeeling, number> };

export type RecipeReportList = {
  reports: RecipeReport[];
  canReport: boolean;
  adoptedNights: number | null;
  summary: ReportSummary;
};

export function isReportFeeling(value: unknown): value is ReportFeeling {
  return REPORT_FEELINGS.some((feeling) => feeling === value);
}

export const asFeeling = (value: unknown) => (isReportFeeling(value) ? value : null);

function perFeeling(count: (feeling: ReportFeeling) => number): ReportSummary["feelings"] {
  return { great: count("great"), better: count("better"), same: count("same"), worse: count("worse") };
}

export function summarizeReports(reports: readonly Pick<RecipeReport, "status" | "feeling">[]): ReportSummary {
  const published = reports.filter(({ status }) => status === "published");
  const feelings = perFeeling((feeling) => published.filter((report) => report.feeling === feeling).length);
  return { total: published.length, feelings };
}

export function helpedCount({ feelings }: ReportSummary): number {
  return feelings.great + feelings.better;
}

export function canSendReport(phrases: readonly PhraseId[], feeling: ReportFeeling | null): boolean {
  return phrases.length <= REVIEW_PHRASE_PICK_MAX && (feeling !== null || phrases.length > 0);
}

/** The list with the user's new report first, in place of the earlier one. */
export function withOwnReport(
  { reports, summary }: RecipeReportList,
  own: RecipeReport,
): Pick<RecipeReportList, "reports" | "summary"> {
  const gone = summarizeReports(reports.filter(({ mine }) => mine).slice(0, 1));
  const added = summarizeReports([own]);
  const changed = (count: (of: ReportSummary) => number) => Math.max(0, count(summary) - count(gone) + count(added));
  return {
    reports: [own, ...reports.filter(({ mine }) => !mine)],
    summary: {
      total: changed(({ total }) => total),
      feelings: perFeeling((feeling) => changed(({ feelings }) => feelings[feeling])),
    },
  };
}

const tally = json.map(json.or(json.number, 0), (count) => Math.max(0, Math.floor(count)));

export const readReport = json.object<RecipeReport>({
  id: json.string,
  feeling: asFeeling,
  phrases: asPhraseIds,
  body: json.or(json.string, ""),
  status: json.oneOf(STATUSES),
  mine: json.flag,
  author: json.or(json.object({ displayName: json.string, buddyId: readBuddyId }), undefined),
  nights: tally,
  delta: json.or(json.number, null),
});

const readSummary = json.object<ReportSummary>({
  total: tally,
  feelings: json.map(json.or(json.fields, {}), (counts) => perFeeling((feeling) => tally(counts[feeling]))),
});

export const readReportList: json.Reader<RecipeReportList> = json.map(
  json.object({
    reports: json.rows(readReport),
    canReport: json.flag,
    adoptedNights: json.or(json.number, null),
    summary: json.or(readSummary, null),
  }),
  (list) => ({ ...list, summary: list.summary ?? summarizeReports(list.reports) }),
);
