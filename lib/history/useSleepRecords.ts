import { useMemo, useState } from "react";
import type { NativeScrollEvent, NativeSyntheticEvent } from "react-native";

import { useApp } from "@/lib/night/app";
import type { SleepSummary } from "@/lib/night/types";
import { periodAnalysis } from "@/lib/reviews/periodAnalysis";
import { nightTrends, periodHero, periodKeyFigures } from "@/lib/reviews/periodFigures";
import { columnValue, nightsBetween, recordPeriod, type Span } from "@/lib/reviews/periods";
import { dateOfDay, type DayKey } from "@/lib/time/dayKeys";
import { useToday } from "@/lib/time/useToday";

import { nextNightRows, NIGHT_ROWS_BATCH, type NightRowsState } from "./nightRowsBatch";
import type { ChartMetric } from "./periodChart";

const FIRST_ROWS: NightRowsState = { limit: NIGHT_ROWS_BATCH, grownAt: 0 };

function readPeriod(all: readonly SleepSummary[], span: Span, offset: number, today: DayKey) {
  const now = dateOfDay(today);
  const [period, before] = [recordPeriod(span, offset, now), recordPeriod(span, offset - 1, now)];
  const nights = nightsBetween(all, period.start, period.end);
  const analysis = periodAnalysis(nights, nightsBetween(all, before.start, before.end));
  return { period, nights, analysis, hero: periodHero(analysis), figures: periodKeyFigures(nights) };
}

/** The period that the history shows, all that is worked out of its nights, and the ways to another. */
export function useSleepRecords() {
  const { nights: all } = useApp();
  const today = useToday();
  const [{ span, offset }, setShown] = useState<{ span: Span; offset: number }>({ span: "week", offset: 0 });
  const [metric, setMetric] = useState<ChartMetric>("score");
  const [rows, setRows] = useState(FIRST_ROWS);

  const records = useMemo(() => readPeriod(all, span, offset, today), [all, span, offset, today]);
  const trends = useMemo(() => nightTrends(all), [all]);
  const { period, nights, analysis, hero, figures } = records;
  const { limit } = rows;
  const details = useMemo(
    () => ({ span, offset, period, nights, analysis, trends, limit }),
    [span, offset, period, nights, analysis, trends, limit],
  );
  const columns = useMemo(
    () =>
      period.columns.map(({ start, end }) => ({
        start,
        end,
        value: columnValue(nightsBetween(nights, start, end), metric),
      })),
    [period, nights, metric],
  );

  const show = (next: { span: Span; offset: number }) => {
    if (next.span === span && next.offset === offset) return;
    setShown(next);
    setRows(FIRST_ROWS);
  };
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    const place = { offset: contentOffset.y, viewport: layoutMeasurement.height, content: contentSize.height };
    setRows((held) => nextNightRows(held, nights.length, place));
  };

  return {
    period,
    hero,
    figures,
    details,
    span,
    offset,
    metric,
    columns,
    setMetric,
    onScroll,
    showSpan: (next: Span) => show({ span: next, offset: 0 }),
    showPrevious: () => show({ span, offset: offset - 1 }),
    showNext: () => show({ span, offset: Math.min(0, offset + 1) }),
  };
}
