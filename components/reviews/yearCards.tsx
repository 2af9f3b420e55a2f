import { present } from "@/lib/numbers/averages";
import { chartFloor, TREND_STEP } from "@/lib/reviews/nightStatistics";
import type { ReviewFormats } from "@/lib/reviews/useFormat";
import type { YearlyReview } from "@/lib/reviews/yearlyReview";
import { CardCopy } from "@/ui/charts/cardCopy";
import { ColumnChart } from "@/ui/charts/columnChart";
import { FactRow } from "@/ui/charts/factRow";
import { STACK_TONES, type StackItem } from "@/ui/stackedCards";

import { MilestoneRow } from "./milestoneRow";
import { YearChangeRow } from "./yearChangeRow";

const { lilac, white, plum, gold } = STACK_TONES;

export function monthsCard({ months, totals, records: { bestMonth } }: YearlyReview, format: ReviewFormats): StackItem {
  const { t, formatNumber, monthName } = format;
  const columns = months.map(({ month, score }) => ({
    key: String(month),
    label: monthName(month, "narrow"),
    value: score,
    highlight: month === bestMonth?.month,
  }));
  const scale = { min: chartFloor(months), max: 100 };
  return {
    key: "months",
    title: t("rvxMonthsTitle"),
    meta: totals.score === null ? undefined : formatNumber(totals.score),
    tone: "lilac",
    content: (
      <>
        <ColumnChart label={t("rvxMonthsChart")} columns={columns} {...scale} height={130} palette={lilac} />
        {bestMonth && (
          <CardCopy palette={lilac}>
            {t("rvxBestMonthLine", { value0: monthName(bestMonth.month, "long"), value1: bestMonth.score })}
          </CardCopy>
        )}
      </>
    ),
  };
}

export function recordsCard({ records }: YearlyReview, format: ReviewFormats): StackItem | null {
  const { t, day, dayRange, hm, formatNumber, monthName } = format;
  const { bestNight: best, longestNight: longest, bestMonth: month, longestStreak: streak } = records;
  const rows = [
    best && { label: t("rvxRecordBestNight"), note: day(best.date), value: formatNumber(best.score) },
    longest && { label: t("rvxRecordLongest"), note: day(longest.date), value: hm(longest.sleepMin) },
    month && { label: t("rvxRecordBestMonth"), note: monthName(month.month, "long"), value: formatNumber(month.score) },
    streak && {
      label: t("rvxRecordStreak"),
      note: dayRange(streak.start, streak.end),
      value: t("rvxStreakNights", { value0: streak.days, count: streak.days }),
    },
  ].filter(present);
  if (rows.length === 0) return null;
  return {
    key: "records",
    title: t("rvxRecordsTitle"),
    meta: String(rows.length),
    tone: "white",
    content: rows.map((row, place) => <FactRow key={row.label} {...row} palette={white} first={place === 0} />),
  };
}

function quarterName(quarter: number, width: "short" | "long", { monthName }: ReviewFormats): string {
  return `${monthName(3 * quarter - 2, width)}–${monthName(3 * quarter, width)}`;
}

function seasonsLine(seasons: YearlyReview["seasons"], format: ReviewFormats): string {
  if (!seasons) return format.t("rvxSeasonsThin");
  if (seasons.delta < TREND_STEP) return format.t("rvxSeasonEven");
  const named = (quarter: number) => quarterName(quarter, "long", format);
  return format.t("rvxSeasonBest", { value0: named(seasons.best), value1: named(seasons.worst) });
}

export function seasonsCard(
  { thin, months, quarters, seasons }: YearlyReview,
  format: ReviewFormats,
): StackItem | null {
  if (thin) return null;
  const { t, formatNumber } = format;
  const columns = quarters.map(({ quarter, score }) => ({
    key: String(quarter),
    label: quarterName(quarter, "short", format),
    value: score,
    caption: score === null ? "" : formatNumber(score),
    highlight: quarter === seasons?.best,
  }));
  const scale = { min: chartFloor(months), max: 100 };
  return {
    key: "seasons",
    title: t("rvxSeasonsTitle"),
    tone: "plum",
    content: (
      <>
        <ColumnChart label={t("rvxSeasonsChart")} columns={columns} {...scale} height={110} palette={plum} />
        <CardCopy palette={plum}>{seasonsLine(seasons, format)}</CardCopy>
      </>
    ),
  };
}

export function milestonesCard({ milestones }: YearlyReview, { t }: ReviewFormats): StackItem | null {
  if (milestones.length === 0) return null;
  return {
    key: "milestones",
    title: t("rvxMilestonesTitle"),
    meta: String(milestones.length),
    tone: "white",
    content: milestones.map((milestone) => <MilestoneRow key={milestone.id} milestone={milestone} palette={white} />),
  };
}

export function changesCard({ thin, changes }: YearlyReview, { t }: ReviewFormats): StackItem | null {
  if (thin) return null;
  const any = changes.length > 0;
  return {
    key: "changes",
    title: t("rvxChangesTitle"),
    tone: "gold",
    content: (
      <>
        {changes.map((change, place) => (
          <YearChangeRow key={change.id} change={change} rank={place + 1} palette={gold} />
        ))}
        <CardCopy palette={gold} muted={any}>
          {t(any ? "rvxChangesNote" : "rvxChangesNone")}
        </CardCopy>
      </>
    ),
  };
}
