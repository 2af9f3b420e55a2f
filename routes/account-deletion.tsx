import { DataText } from "@/components/account/accountText";
import { DeletionChoices } from "@/components/account/deletionChoices";
import { DeletionStatusLine } from "@/components/account/deletionStatusLine";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { useAccountDeletion } from "@/lib/account/useAccountDeletion";
import { open } from "@/lib/app/navigation";
import { PrimaryButton, SecondaryButton } from "@/ui/button";
import { Page } from "@/ui/page";
import { ErrorText } from "@/ui/text";

export default function AccountDeletionScreen() {
  const { t } = useI18n();
  const { session } = useAuth();
  const deletion = useAccountDeletion();
  const { graceDays, status, busy, error, restored, verified, verify } = deletion;
  return (
    <Page title={t("accountDeleteTitle")} gap={18}>
      <DataText>{t("accountDeleteBody", { days: graceDays })}</DataText>
      <DataText>{t("accountDeleteLocal")}</DataText>
      {status && <DeletionStatusLine status={status} />}
      {error && <ErrorText>{t(error)}</ErrorText>}
      {restored && <DataText live>{t("accountDeleteRestored")}</DataText>}
      {!verified && !restored && (
        <>
          <DataText>{t("accountDeleteVerification")}</DataText>
          <PrimaryButton
            label={t(session?.loginMethod === "apple" ? "accountDeleteVerifyApple" : "accountDeleteVerify")}
            disabled={busy}
            onPress={() => void verify()}
          />
        </>
      )}
      {verified && <DeletionChoices deletion={deletion} pending={verified.deletion} />}
      {!session && <SecondaryButton label={t("accountDeleteClose")} onPress={() => open("/login")} />}
    </Page>
  );
}
