import { StyleSheet, View } from "react-native";

import { AccountPage } from "@/components/account/accountPage";
import { AccountError } from "@/components/account/accountText";
import { GuestAccount } from "@/components/account/guestAccount";
import { SignedInAccount } from "@/components/account/signedInAccount";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { useAction } from "@/lib/app/useAction";
import { SecondaryButton } from "@/ui/button";

export default function AccountScreen() {
  const { t } = useI18n();
  const { session, signOut } = useAuth();
  const { busy, error, run } = useAction();
  return (
    <AccountPage title={t(session ? "yourAccount" : "guestAccount")} style={styles.column}>
      {session ? <SignedInAccount session={session} /> : <GuestAccount busy={busy} />}
      {error && <AccountError>{t(error)}</AccountError>}
      {session && (
        <SecondaryButton label={t("signOut")} disabled={busy} onPress={() => void run(signOut, "networkError")} />
      )}
      <View style={styles.data}>
        <SecondaryButton label={t("accountDataSettings")} disabled={busy} onPress={() => open("/account-data")} />
      </View>
    </AccountPage>
  );
}

const styles = StyleSheet.create({
  column: { gap: 18 },
  data: { flexGrow: 1, justifyContent: "flex-end", paddingTop: 30 },
});
