import { useState } from "react";

import { BoardCard } from "@/components/health/boardCard";
import { HardwareGate } from "@/components/health/hardwareGate";
import { RangeTabs, WellnessFailure } from "@/components/health/wellnessKit";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { WellnessDays } from "@/lib/health/api";
import { useHealthSync } from "@/lib/health/healthSync";
import { useWellnessBoard } from "@/lib/health/useWellness";
import { ListRow, RowGroup } from "@/ui/listRow";
import { Page } from "@/ui/page";
import { Paragraph } from "@/ui/text";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function WellnessBoardScreen() {
  return (
    <HardwareGate>
      <HardwareContent />
    </HardwareGate>
  );
}

function HardwareContent() {
  const { t } = useI18n();
  const [days, setDays] = useState<WellnessDays>(7);
  const { data, error, loading, refresh } = useWellnessBoard(days, useHealthSync().state.ready);
  return (
    <Page title={t("healthBoard")}>
      <Paragraph muted>{t("healthBoardRule")}</Paragraph>
      <RangeTabs days={days} onChange={setDays} />
      {loading && (
        <Paragraph live muted>
          {t("healthLoading")}
        </Paragraph>
      )}
      {error && <WellnessFailure label={t("tryAgain")} message={t(error)} onPress={refresh} lasting />}
      {data && <BoardCard rows={data.rows} />}
      <RowGroup>
        <ListRow
          hint={t("healthParticipationHint")}
          label={t("healthSharing")}
          onPress={() => open("/wellness-settings")}
        />
      </RowGroup>
    </Page>
  );
}
