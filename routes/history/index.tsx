import { RegionDivider, ReportScroll } from "@/components/analysis/nightReport";
import { RegionHeader } from "@/components/analysis/reportCard";
import { ReportPage } from "@/components/analysis/reportPage";
import { ReportColor } from "@/components/analysis/reportTone";
import { HistorySyncNotice } from "@/components/history/historySyncNotice";
import { NightRows } from "@/components/history/nightRows";
import { PeriodAnalysisCard } from "@/components/history/periodAnalysisCard";
import { PeriodChartCard } from "@/components/history/periodChartCard";
import { PeriodHeroCard } from "@/components/history/periodHeroCard";
import { PeriodKeyGrid } from "@/components/history/periodKeyGrid";
import { PeriodReview } from "@/components/history/periodReview";
import { usePeriodStack } from "@/components/history/usePeriodStack";
import { useI18n } from "@/i18n/language";
import { periodLabel } from "@/lib/history/periodTexts";
import { useSleepRecords } from "@/lib/history/useSleepRecords";
import { Appear } from "@/ui/appear";
import { SegmentedTabs } from "@/ui/segmentedTabs";
import { StackedCards } from "@/ui/stackedCards";
import { Subheading } from "@/ui/text";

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
  const { span, offset, period, nights, analysis, figures } = records;
  const label = periodLabel(span, period, i18n);
  const cards = usePeriodStack({ span, period, nights, analysis });
  // Another period, or other cards, make a new stack, which starts closed.
  const stackKey = [span, offset, cards.map(({ key }) => key).join("|")].join(":");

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
        {cards.length > 0 && (
          <Appear index={2}>
            <StackedCards key={stackKey} items={cards} label={t("rpxDataTitle")} onDark />
          </Appear>
        )}
        <RegionDivider />
        <RegionHeader ios="sparkles" android="auto_awesome" title={t("rpxAiRegionTitle")} sub={t("rpxAiRegionSub")} />
        <PeriodAnalysisCard analysis={analysis} />
        <PeriodReview offset={offset} span={span} />
        <RegionDivider />
        <RegionHeader
          ios="list.bullet"
          android="format_list_bulleted"
          title={t("recordList")}
          action={
            <Subheading accessibilityRole="text" style={{ color: ReportColor.accent }}>
              {nights.length}
            </Subheading>
          }
        />
        <NightRows limit={records.limit} nights={nights} trends={records.trends} />
      </ReportScroll>
    </ReportPage>
  );
}
