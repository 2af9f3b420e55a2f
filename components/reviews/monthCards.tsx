import { StyleSheet, Text, View } from "react-native";

import { HABIT_LABELS } from "@/lib/habits/habitLabels";
import type { MonthlyReview, ScoredWeek } from "@/lib/reviews/monthlyReview";
import { chartFloor, TREND_STEP } from "@/lib/reviews/nightStatistics";
import { changeLine } from "@/lib/reviews/reviewLines";
import type { ReviewFormats } from "@/lib/reviews/useFormat";
import { dateOfDay, type DayKey } from "@/lib/time/dayKeys";
import { CardCopy } from "@/ui/charts/cardCopy";
import { ColumnChart } from "@/ui/charts/columnChart";
import { DeltaBars } from "@/ui/charts/deltaBars";
import { FactRow } from "@/ui/charts/factRow";
import { SpreadChart } from "@/ui/charts/spreadChart";
import { STACK_TONES, type StackItem } from "@/ui/stackedCards";
import { Type } from "@/ui/type";

const { lilac, white, plum } = STACK_TONES;
const TREND_LINES = { up: "rvxTrendUp", down: "rvxTrendDown", same: "rvxTrendSame" } as const;

export function weeksCard({ weeks, bestWeek, trend }: MonthlyReview, format: ReviewFormats): StackItem {
  const { t, formatNumber, signed, hours } = format;
  const dayOfMonth = (date: DayKey) => formatNumber(dateOfDay(date).getDate());
  const columns = weeks.map(({ start, end, score }) => ({
    key: start,
    label: `${dayOfMonth(start)}–${dayOfMonth(end)}`,
    value: score,
    caption: score === null ? "" : formatNumber(score),
    highlight: start === bestWeek?.start,
  }));
  return {
    key: "weeks",
    title: t("rvxWeeksTitle"),
    meta: trend === null ? undefined : signed(trend),
    tone: "lilac",
    content: (
      <>
        <View style={styles.chart}>
          <ColumnChart label={t("rvxWeeksChart")} columns={columns} min={chartFloor(weeks)} max={100} palette={lilac} />
          <View style={styles.hoursRow}>
            {weeks.map(({ start, sleepMin }) => (
              <Text key={start} style={styles.hours}>
                {hours(sleepMin)}
              </Text>
            ))}
          </View>
        </View>
        <CardCopy palette={lilac}>
          {trend === null ? t("rvxTrendThin") : changeLine(t, trend, TREND_LINES, TREND_STEP)}
        </CardCopy>
      </>
    ),
  };
}

export function rhythmCard({ rhythm }: MonthlyReview, { t, clock }: ReviewFormats): StackItem | null {
  if (!rhythm) return null;
  const deviation = { value0: rhythm.deviationMin, count: rhythm.deviationMin };
  return {
    key: "rhythm",
    title: t("rvxRhythmTitle"),
    meta: t("rvxPlusMinusMin", deviation),
    tone: "white",
    content: (
      <>
        <SpreadChart
          label={t("rvxRhythmChart")}
          usualLabel={t("rvxUsual")}
          bedtimes={rhythm.bedtimes}
          usual={rhythm.usualMin}
          earliest={rhythm.earliestMin}
          latest={rhythm.latestMin}
          clock={clock}
          palette={white}
        />
        <CardCopy palette={white}>{t(rhythm.steady ? "rvxRhythmSteady" : "rvxRhythmVaried", deviation)}</CardCopy>
      </>
    ),
  };
}

export function rankCard({ bestWeek, worstWeek }: MonthlyReview, format: ReviewFormats): StackItem | null {
  if (!bestWeek || !worstWeek) return null;
  const { t, dayRange, hm, formatNumber } = format;
  const gap = bestWeek.score - worstWeek.score;
  const factsOf = ({ start, end, nights, sleepMin, score }: ScoredWeek) => ({
    note: `${dayRange(start, end)} · ${t("rvxWeekRankNote", { value0: nights, value1: hm(sleepMin) })}`,
    value: formatNumber(score),
  });
  return {
    key: "rank",
    title: t("rvxWeeksRankTitle"),
    tone: "plum",
    content: (
      <>
        <FactRow label={t("rvxBestWeek")} {...factsOf(bestWeek)} palette={plum} first />
        <FactRow label={t("rvxToughWeek")} {...factsOf(worstWeek)} palette={plum} />
        <CardCopy palette={plum} muted>
          {t("rvxWeekGap", { value0: gap, count: gap })}
        </CardCopy>
      </>
    ),
  };
}

export function habitsCard({ thin, habits, basis }: MonthlyReview, { t, signed }: ReviewFormats): StackItem | null {
  if (thin) return null;
  const card = { key: "habits", title: t("rvxHabitsTitle"), tone: "white" } as const;
  if (habits.length === 0) {
    const why = t(basis.checkInDays > 0 ? "rvxHabitsNone" : "rvxHabitsNoCheckIns");
    return { ...card, content: <CardCopy palette={white}>{why}</CardCopy> };
  }
  const rows = habits.map(({ habit, delta }) => ({
    key: habit,
    label: t(HABIT_LABELS[habit] ?? "aiHabitCaffeine"),
    delta,
    caption: signed(delta),
  }));
  return {
    ...card,
    meta: String(habits.length),
    content: (
      <>
        <DeltaBars label={t("rvxHabitsChart")} rows={rows} palette={white} />
        <CardCopy palette={white} muted>
          {t("rvxHabitsCaption")}
        </CardCopy>
      </>
    ),
  };
}

const styles = StyleSheet.create({
  chart: { gap: 2 },
  hoursRow: { flexDirection: "row" },
  hours: { ...Type.tiny, flex: 1, textAlign: "center", color: lilac.muted },
});
