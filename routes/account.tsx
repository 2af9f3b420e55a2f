import { StyleSheet, View } from "react-native";

import { GuestAccount } from "@/components/account/guestAccount";
import { SignedInAccount } from "@/components/account/signedInAccount";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { useAction } from "@/lib/app/useAction";
import { SecondaryButton } from "@/ui/button";
import { Page } from "@/ui/page";
import { ErrorText } from "@/ui/text";

export default function AccountScreen() {
  const { t } = useI18n();
  const { session, signOut } = useAuth();
  const { busy, error, run } = useAction();
  return (
    <Page title={t(session ? "yourAccount" : "guestAccount")} gap={18}>
      {session ? <SignedInAccount session={session} /> : <GuestAccount busy={busy} />}
      {error && <ErrorText>{t(error)}</ErrorText>}
      {session && (
        <SecondaryButton label={t("signOut")} disabled={busy} onPress={() => void run(signOut, "networkError")} />
      )}
      <View style={styles.data}>
        <SecondaryButton label={t("accountDataSettings")} disabled={busy} onPress={() => open("/account-data")} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  data: { flexGrow: 1, justifyContent: "flex-end", paddingTop: 30 },
});
