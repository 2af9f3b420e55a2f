import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { PrimaryButton } from "@/ui/button";
import { LoadFailed } from "@/ui/loadState";

import { AccountText } from "./accountText";

export function GuestAccount({ busy }: { busy: boolean }) {
  const { t } = useI18n();
  const { configured, storageError, restoreSession } = useAuth();
  return (
    <>
      <AccountText>{t("guestLocalNotice")}</AccountText>
      <AccountText>{t("neededToAppearOnTheLiveBoardSleep")}</AccountText>
      {storageError && <LoadFailed message={t(storageError)} onRetry={restoreSession} compact />}
      <PrimaryButton label={t("signInDetails")} disabled={busy || !configured} onPress={() => open("/login")} />
      {!configured && <AccountText>{t("googleSignInUnavailable")}</AccountText>}
      <AccountText>{t("signInLocalHistoryNotice")}</AccountText>
    </>
  );
}
