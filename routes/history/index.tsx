import { useDeferredValue } from "react";

import { ReportScroll } from "@/components/analysis/nightReport";
import { RegionHeader } from "@/components/analysis/reportCard";
import { ReportPage } from "@/components/analysis/reportPage";
import { HistorySyncNotice } from "@/components/history/historySyncNotice";
import { PeriodChartCard } from "@/components/history/periodChartCard";
import { PeriodDetails } from "@/components/history/periodDetails";
import { PeriodHeroCard } from "@/components/history/periodHeroCard";
import { PeriodKeyGrid } from "@/components/history/periodKeyGrid";
import { useI18n } from "@/i18n/language";
import { periodLabel } from "@/lib/history/periodTexts";
import { useSleepRecords } from "@/lib/history/useSleepRecords";
import { Appear } from "@/ui/appear";
import { SegmentedTabs } from "@/ui/segmentedTabs";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

const SPANS = [
  { value: "week", label: "historyWeek" },
  { value: "month", label: "historyMonth" },
  { value: "year", label: "historyYear" },
] as const;

export default function SleepRecordsScreen() {
  const i18n = useI18n();
  const { t } = i18n;
  const records = useSleepRecords();
  const { span, offset, period, figures } = records;
  const label = periodLabel(span, period, i18n);
  // What lies below the fold follows in a moment, and never holds up the next step.
  const later = useDeferredValue(records.details);

  const top = (
    <>
      <HistorySyncNotice />
      <SegmentedTabs
        height={38}
        onChange={records.showSpan}
        options={SPANS.map((option) => ({ ...option, label: t(option.label) }))}
        value={span}
      />
      <PeriodHeroCard
        canNext={offset < 0}
        hero={records.hero}
        label={label}
        onNext={records.showNext}
        onPrevious={records.showPrevious}
        span={span}
      />
    </>
  );
  return (
    <ReportPage isHistory title={t("sleepRecords")}>
      <ReportScroll onScroll={records.onScroll} top={top}>
        <RegionHeader ios="chart.bar.xaxis" android="bar_chart" title={t("rpxDataTitle")} sub={t("rcxDataSub")} />
        {figures.length > 0 && (
          <Appear index={0}>
            <PeriodKeyGrid figures={figures} />
          </Appear>
        )}
        <Appear index={1}>
          <PeriodChartCard
            columns={records.columns}
            label={label}
            metric={records.metric}
            onMetric={records.setMetric}
            span={span}
          />
        </Appear>
        <PeriodDetails {...later} />
      </ReportScroll>
    </ReportPage>
  );
}
