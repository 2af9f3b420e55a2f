import { DataText } from "@/components/account/accountText";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { requireDeletionBinary } from "@/lib/account/deviceWipe";
import { open } from "@/lib/app/navigation";
import { useAction } from "@/lib/app/useAction";
import { SecondaryButton } from "@/ui/button";
import { showDialog } from "@/ui/dialogQueue";
import { Page } from "@/ui/page";
import { ErrorText, Heading } from "@/ui/text";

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
    <Page title={t("accountDataSettings")} gap={20} contentStyle={{ paddingTop: 24 }}>
      <Heading>{t("accountDeleteDanger")}</Heading>
      <DataText>{t(session ? "accountDeleteLocal" : "accountDeleteGuestBody")}</DataText>
      {error && <ErrorText>{t(error)}</ErrorText>}
      <SecondaryButton
        label={t(session ? "accountDeleteTitle" : "accountDeleteGuest")}
        tone="danger"
        disabled={busy}
        accessibilityState={{ busy }}
        onPress={session ? () => open("/account-deletion") : askToClear}
      />
    </Page>
  );
}
