import { useLocalSearchParams } from "expo-router";

import { HardwareGate } from "@/components/health/hardwareGate";
import { WellnessSleepReport } from "@/components/health/wellnessSleepReport";
import { useI18n } from "@/i18n/language";
import { useWellnessReport } from "@/lib/health/useWellness";
import { Empty, LoadFailed } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { Paragraph } from "@/ui/text";
import { Spacing } from "@/ui/theme";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

const MAX_ID_LENGTH = 512;

export default function WellnessReportScreen() {
  return (
    <HardwareGate>
      <HardwareContent />
    </HardwareGate>
  );
}

function HardwareContent() {
  const { t } = useI18n();
  const params = useLocalSearchParams();
  const id = typeof params.id === "string" && params.id.length <= MAX_ID_LENGTH ? params.id : undefined;
  const days = params.days === "7" ? 7 : 30;
  const { data, error, loading, refresh } = useWellnessReport(id, days);
  return (
    <Page gap={Spacing.four} title={t("healthSleepReport")}>
      {loading && (
        <Paragraph live muted>
          {t("healthReportLoading")}
        </Paragraph>
      )}
      {!id && <Empty message={t("healthReportNotFound")} />}
      {error && <LoadFailed message={t(error)} onRetry={refresh} compact />}
      {data && <WellnessSleepReport key={data.report.episode.id} days={days} report={data.report} />}
    </Page>
  );
}
