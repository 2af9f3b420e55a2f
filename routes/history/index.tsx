import { HistorySyncNotice } from "@/components/history/historySyncNotice";
import { NightRow } from "@/components/history/nightRow";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useApp } from "@/lib/night/app";
import { PrimaryButton } from "@/ui/button";
import { Empty } from "@/ui/loadState";
import { ListPage } from "@/ui/page";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function SleepRecordsScreen() {
  const { t } = useI18n();
  const { nights, historyPhase } = useApp();
  return (
    <ListPage
      gap={10}
      list={{
        data: nights,
        keyExtractor: (night) => night.sessionId,
        ListEmptyComponent: historyPhase === "idle" ? NoNights : null,
        ListHeaderComponent: HistorySyncNotice,
        renderItem: ({ item }) => <NightRow night={item} />,
      }}
      title={t("sleepRecords")}
    />
  );
}

function NoNights() {
  const { t } = useI18n();
  return (
    <Empty message={t("noSavedNightYet")}>
      <PrimaryButton label={t("startSleep")} onPress={() => open("/sleep")} />
    </Empty>
  );
}
