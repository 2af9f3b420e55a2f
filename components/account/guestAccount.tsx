import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { PrimaryButton, SecondaryButton } from "@/ui/button";
import { ErrorText } from "@/ui/text";

import { AccountText } from "./accountText";

export function GuestAccount({ busy }: { busy: boolean }) {
  const { t } = useI18n();
  const { configured, storageError, restoreSession } = useAuth();
  return (
    <>
      <AccountText>{t("guestLocalNotice")}</AccountText>
      <AccountText>{t("neededToAppearOnTheLiveBoardSleep")}</AccountText>
      {storageError && (
        <>
          <ErrorText lasting>{t(storageError)}</ErrorText>
          <SecondaryButton label={t("tryAgain")} onPress={() => void restoreSession()} />
        </>
      )}
      <PrimaryButton label={t("signInDetails")} disabled={busy || !configured} onPress={() => open("/login")} />
      {!configured && <AccountText>{t("googleSignInUnavailable")}</AccountText>}
      <AccountText>{t("signInLocalHistoryNotice")}</AccountText>
    </>
  );
}
