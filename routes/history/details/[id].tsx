import { useLocalSearchParams } from "expo-router";

import { MissingNight, ReportPage } from "@/components/analysis/reportPage";
import { NightDetails } from "@/components/history/nightDetails";
import { useI18n } from "@/i18n/language";
import { useNight } from "@/lib/analysis/useNight";
import { isDemoId } from "@/lib/demo/demoSwitch";
import { useMeasuredStages } from "@/lib/health/useMeasuredStages";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function NightDetailsScreen() {
  const { t } = useI18n();
  const { id } = useLocalSearchParams<{ id?: string }>();
  const { night } = useNight(id);
  const measured = useMeasuredStages(night, isDemoId(id));
  if (!night) return <MissingNight title={t("reportDetailsTitle")} />;
  return (
    <ReportPage title={t("reportDetailsTitle")}>
      <NightDetails measured={measured} night={night} />
    </ReportPage>
  );
}
