import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { open } from "@/lib/app/navigation";
import { useSupSummary } from "@/lib/sup/supSummary";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { Empty, LoadFailed, Loading } from "@/ui/loadState";

import { SUP_COIN } from "./ledgerSources";

/** Why the history lists nothing. */
export function HistoryNotice() {
  const { t } = useI18n();
  const signedIn = useSignedIn();
  const { data, error, loading, refresh } = useSupSummary();
  const coin = <AppIcon frame="chip" name={SUP_COIN} size={28} />;
  if (!signedIn) {
    return (
      <Empty art={coin} message={t("supWalletGuest")}>
        <Button label={t("signInDetails")} onPress={() => open("/login")} size="compact" />
      </Empty>
    );
  }
  if (data) return <Empty art={coin} message={t("supHistoryEmptyHint")} title={t("supHistoryEmpty")} />;
  if (loading) return <Loading label={t("supWalletHistory")} />;
  return error ? <LoadFailed message={t(error)} onRetry={refresh} /> : <Empty message={t("supHistoryEmpty")} />;
}
