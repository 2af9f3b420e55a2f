import type { I18n } from "@/i18n/language";
import { joinSentences } from "@/i18n/sentences";
import { eventTotals } from "@/lib/analysis/activity";
import { deepHeadline } from "@/lib/analysis/deepAnswers";
import type { DeepReading } from "@/lib/analysis/deepReading";
import { isBest } from "@/lib/analysis/nightBadges";
import { nightView } from "@/lib/analysis/nightView";
import { previousNights, recentBest } from "@/lib/analysis/recentNights";
import type { SleepSummary } from "@/lib/night/types";
import { present } from "@/lib/numbers/averages";
import { MINUTE } from "@/lib/time/durations";

import { type Headline, clockLength, hoursOf, type StatItem } from "./figureTexts";
import { monthMilestone, nightStreak, sleepCycles } from "./milestones";

type Wording = Pick<I18n, "t" | "formatNumber" | "formatDate">;
type Nights = readonly SleepSummary[];

/** The night itself counts. */
const comparedNights = (night: SleepSummary, nights: Nights) => previousNights(night, nights).length + 1;

/** Null when the record can't tell, which is not the same as no snoring. */
export function snoreMinutes(night: SleepSummary): number | null {
  return night.events.length > 0 || typeof night.snoreMs === "number" ? eventTotals(night).snoreMin : null;
}

/** The score, or the hours asleep of a night that has none. */
export function nightHeadline(night: SleepSummary, { t, formatNumber }: Wording): Headline {
  const { score, sleepMs } = nightView(night);
  return score === null
    ? {
        value: formatNumber(hoursOf(sleepMs / MINUTE)),
        watermark: t("shxHoursWatermark"),
        caption: t("reportSleptFor"),
      }
    : { value: formatNumber(score), watermark: t("shxScoreWatermark"), caption: t("sleepScore") };
}

/** The figures that are known of a night; an unknown one has no cell. */
export function nightCells(night: SleepSummary, nights: Nights, { t, formatNumber }: Wording): StatItem[] {
  const view = nightView(night);
  const cycles = sleepCycles(night);
  const compared = comparedNights(night, nights);
  const movesKnown = night.eventCounts?.movement !== undefined || night.events.length > 0;
  const cell = (key: string, figure: number | null, label: string, unit?: string) =>
    figure === null ? null : { key, value: formatNumber(figure), label, unit };
  return [
    { key: "asleep", value: clockLength(view.sleepMs / MINUTE), label: t("reportSleptFor") },
    { key: "bed", value: clockLength(view.inBedMs / MINUTE), label: t("rpxInBed") },
    cell("eff", view.efficiency, t("reportEfficiencyShort"), "%"),
    cell("lat", view.latencyMin, t("reportLatency"), t("shxUnitMin")),
    cell("quiet", view.quiet, t("reportQuiet"), "%"),
    cell("moves", movesKnown ? view.counts.movement : null, t("rpxMovements")),
    cell("snore", snoreMinutes(night), t("rpxSnoreTotal"), t("shxUnitMin")),
    cycles === null ? null : { key: "cycles", value: `×${formatNumber(cycles)}`, label: t("shxCycles") },
    cell("best", compared >= 2 ? recentBest(night, nights) : null, t("shxBestOf", { value0: compared })),
  ].filter(present);
}

/** The one thing most worth saying of a night. */
export function nightMilestone(
  night: SleepSummary,
  nights: Nights,
  { t, formatDate }: Wording,
): { text: string; badge: string } | null {
  const ofMonth = monthMilestone(night, nights);
  if (ofMonth) {
    return {
      text: t("shxMilestoneMonth", { value0: formatDate(ofMonth.month, { month: "long" }), value1: ofMonth.count }),
      badge: t("shxBadgeNth", { value0: ofMonth.count }),
    };
  }
  if (isBest(night, nights)) {
    return { text: t("shxMilestoneBest", { value0: comparedNights(night, nights) }), badge: t("shxBadgeBest") };
  }
  const streak = nightStreak(night, nights);
  if (streak < 2) return null;
  return { text: t("shxMilestoneStreak", { value0: streak }), badge: t("shxBadgeNights", { value0: streak }) };
}

/** A reading in one line: its headline, and how the night compares. */
export function aiShareLine(reading: DeepReading, t: I18n["t"]): string {
  const { headline, versus } = deepHeadline(reading, t);
  return joinSentences([headline, versus ?? ""]);
}
