import { useLocalSearchParams } from "expo-router";

import { NightCards, NightOverview, RegionDivider, ReportScroll } from "@/components/analysis/nightReport";
import { MetricGrid } from "@/components/analysis/metricGrid";
import { RegionHeader } from "@/components/analysis/reportCard";
import { MissingNight, ReportPage } from "@/components/analysis/reportPage";
import { SourceCard } from "@/components/analysis/sourceCard";
import { ZevivuAiSection } from "@/components/analysis/zevivuAiSection";
import { DaytimeSections } from "@/components/life/daytimeSections";
import { EraserRow } from "@/components/sup/eraserRow";
import { useI18n } from "@/i18n/language";
import { useNight } from "@/lib/analysis/useNight";
import { open } from "@/lib/app/navigation";
import { isDemoId } from "@/lib/demo/demoSwitch";
import { useMeasuredStages } from "@/lib/health/useMeasuredStages";
import { useReportQuest } from "@/lib/sup/useReportQuest";
import { Appear } from "@/ui/appear";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function NightReportScreen() {
  const { t } = useI18n();
  const { id } = useLocalSearchParams<{ id?: string }>();
  const { night, nights } = useNight(id);
  const measured = useMeasuredStages(night, isDemoId(id));
  useReportQuest(night);
  if (!night) return <MissingNight title={t("reportLastNight")} />;

  const share = (focus: "report" | "ai") => open({ pathname: "/share-night", params: { id: night.sessionId, focus } });
  return (
    <ReportPage title={t("reportLastNight")}>
      <ReportScroll top={<NightOverview night={night} nights={nights} onShare={() => share("report")} />}>
        <RegionHeader ios="chart.bar.xaxis" android="bar_chart" title={t("rpxDataTitle")} sub={t("rpxDataSub")} />
        <Appear index={0}>
          <MetricGrid night={night} />
        </Appear>
        <NightCards night={night} nights={nights} measured={measured} />
        <SourceCard night={night} measured={measured.length > 0} />
        <RegionDivider />
        <RegionHeader ios="sparkles" android="auto_awesome" title={t("rpxAiRegionTitle")} sub={t("rpxAiRegionSub")} />
        <ZevivuAiSection night={night} nights={nights} go={open} onShare={() => share("ai")}>
          <DaytimeSections go={open} night={night} nights={nights} />
        </ZevivuAiSection>
        <EraserRow night={night} />
      </ReportScroll>
    </ReportPage>
  );
}
