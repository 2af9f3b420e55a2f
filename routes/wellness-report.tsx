import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { View } from "react-native";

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
  // Every sync loads the report anew; meanwhile its room is kept, so that the reader stays where they were, at the same source.
  const [height, setHeight] = useState(0);
  const [sourceId, setSourceId] = useState<string>();
  return (
    <Page gap={Spacing.four} title={t("healthSleepReport")}>
      {loading && (
        <Paragraph live muted>
          {t("healthReportLoading")}
        </Paragraph>
      )}
      {!id && <Empty message={t("healthReportNotFound")} />}
      {error && <LoadFailed message={t(error)} onRetry={refresh} compact />}
      <View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={{ gap: Spacing.four, minHeight: data || error ? 0 : height }}
      >
        {data && (
          <WellnessSleepReport
            key={data.report.episode.id}
            choose={setSourceId}
            chosenId={sourceId}
            days={days}
            report={data.report}
          />
        )}
      </View>
    </Page>
  );
}
