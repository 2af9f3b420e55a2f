import { AccountPage } from "@/components/account/accountPage";
import { AccountError, AccountText } from "@/components/account/accountText";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { requireDeletionBinary } from "@/lib/account/deviceWipe";
import { open } from "@/lib/app/navigation";
import { useAction } from "@/lib/app/useAction";
import { SecondaryButton } from "@/ui/button";
import { showDialog } from "@/ui/dialog";

export default function AccountDataScreen() {
  const { t } = useI18n();
  const { session, clearGuestData } = useAuth();
  const { busy, error, run } = useAction();

  const clear = async () => {
    requireDeletionBinary();
    await clearGuestData();
  };
  const askToClear = () =>
    showDialog(t("accountDeleteGuest"), t("accountDeleteGuestBody"), [
      { text: t("cancel"), style: "cancel" },
      { text: t("accountDeleteGuest"), style: "destructive", onPress: () => void run(clear, "networkError") },
    ]);

  return (
    <AccountPage title={t("accountDataSettings")} style={{ paddingTop: 24, gap: 20 }}>
      <AccountText>{t("accountDeleteDanger")}</AccountText>
      <AccountText>{t(session ? "accountDeleteLocal" : "accountDeleteGuestBody")}</AccountText>
      {error && <AccountError>{t(error)}</AccountError>}
      <SecondaryButton
        label={t(session ? "accountDeleteTitle" : "accountDeleteGuest")}
        tone="danger"
        disabled={busy}
        accessibilityState={{ busy }}
        onPress={session ? () => open("/account-deletion") : askToClear}
      />
    </AccountPage>
  );
}
