import { useI18n } from "@/i18n/language";
import { LoadFailed, Loading } from "@/ui/loadState";

/** Stands in a card's picker until the progress has arrived. */
export function ProgressWait({ failed, reload }: { failed: boolean; reload(): void }) {
  const { t } = useI18n();
  return failed ? <LoadFailed message={t("networkError")} onRetry={reload} /> : <Loading />;
}
