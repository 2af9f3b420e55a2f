import { type TranslationKey, useI18n } from "@/i18n/language";
import { formatHm } from "@/lib/night/nightTimes";
import type { AnalysisStatus, ShadowDiff, SleepSummary } from "@/lib/night/types";
import { RowGroup } from "@/ui/listRow";

import { LabCells } from "./labCells";

const STATUS_KEYS: Partial<Record<AnalysisStatus, TranslationKey>> = {
  complete: "sleepLabStatusComplete",
  disabled: "sleepLabStatusDisabled",
};

const statusKey = (status: AnalysisStatus) => STATUS_KEYS[status] ?? "sleepLabStatusFailed";

/** Which of the two analyses gave the night its score. */
export function reportedLine({
  analysis,
  analysisFallback,
}: Pick<SleepSummary, "analysis" | "analysisFallback">): TranslationKey | null {
  if (analysis === "v2") return "sleepLabReportedV2";
  if (!analysisFallback) return null;
  return analysisFallback === "no_onset" ? "sleepLabReportedV1NoOnset" : "sleepLabReportedV1Stopped";
}

function useLabFigures() {
  const { locale, formatNumber } = useI18n();
  return {
    duration: (ms: number | null | undefined) => (ms == null ? "—" : formatHm(ms, locale).label),
    percent: (ratio: number) => formatNumber(ratio * 100, { maximumFractionDigits: 3 }),
    whole: (value: number) => formatNumber(value, { maximumFractionDigits: 0 }),
  };
}

type ComparisonProps = { diff: ShadowDiff; date: string; reported: TranslationKey | null };

/** What both analyses made of one night. */
export function Comparison({ diff, date, reported }: ComparisonProps) {
  const { t } = useI18n();
  const { duration, percent } = useLabFigures();
  // A stored comparison may lack parts of it.
  const { v1, v2 }: Partial<ShadowDiff> = diff;
  return (
    <RowGroup>
      <LabCells cells={[date, t(statusKey(diff.status))]} look="strong" />
      {reported && <LabCells cells={[t(reported)]} look="note" />}
      <LabCells cells={["", t("sleepLabCurrent"), t("sleepLabNew")]} look="head" />
      <LabCells cells={[t("sleepLabSleep"), duration(v1?.sleepMs), duration(v2?.sleepMs)]} />
      <LabCells cells={[t("sleepLabSnore"), duration(v1?.snoreMs), duration(v2?.snoreMs)]} />
      <LabCells cells={[t("sleepLabCost", { value0: percent(diff.costRatio), value1: diff.analyzer })]} look="note" />
    </RowGroup>
  );
}

/** How the sound model heard the snoring. */
export function ModelLabels({ l2 }: { l2: NonNullable<ShadowDiff["l2"]> }) {
  const { t } = useI18n();
  const { duration, percent, whole } = useLabFigures();
  const { v2Snore }: Partial<typeof l2> = l2;
  const split = { value0: duration(v2Snore?.snoringMs), value1: duration(v2Snore?.breathingMs) };
  const cost = { value0: percent(l2.costRatio), value1: whole(l2.gainDb ?? 0), version: l2.model };
  return (
    <RowGroup>
      <LabCells cells={[t("sleepLabModel"), t(statusKey(l2.status))]} look="strong" />
      <LabCells cells={[t("sleepLabModelSnore"), duration(l2.snoringMs)]} />
      <LabCells cells={[t("sleepLabModelBreathing"), duration(l2.breathingMs)]} />
      <LabCells cells={[t("sleepLabModelSplit", split)]} look="note" />
      <LabCells cells={[t("sleepLabModelCost", cost)]} look="note" />
    </RowGroup>
  );
}
