import { StyleSheet, Text, View } from "react-native";

import { AccountText } from "@/components/account/accountText";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { useAction } from "@/lib/app/useAction";
import { PressScale } from "@/ui/pressScale";
import { ErrorText } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { ButtonMetrics, Type } from "@/ui/type";

/** The way to one's account, for those who come to change their companion. */
export function AccountActionsOnBuddy() {
  const { t } = useI18n();
  const { session, signOut } = useAuth();
  const { busy, error, run } = useAction();
  return (
    <View style={styles.actions}>
      {!session && <GuestNotes />}
      {error && <ErrorText style={styles.centred}>{t(error)}</ErrorText>}
      {session ? (
        <TextLink label={t("signOut")} disabled={busy} onPress={() => void run(signOut, "networkError")} />
      ) : (
        <SignInLink />
      )}
      <TextLink label={t("accountDataSettings")} disabled={busy} onPress={() => open("/account-data")} />
    </View>
  );
}

function GuestNotes() {
  const { t } = useI18n();
  const { storageError, restoreSession } = useAuth();
  return (
    <>
      <AccountText style={styles.centred}>{t("neededToAppearOnTheLiveBoardSleep")}</AccountText>
      {storageError && (
        <>
          <ErrorText lasting style={styles.centred}>
            {t(storageError)}
          </ErrorText>
          <TextLink label={t("tryAgain")} onPress={() => void restoreSession()} />
        </>
      )}
    </>
  );
}

function SignInLink() {
  const { t } = useI18n();
  const { configured } = useAuth();
  return (
    <>
      <TextLink label={t("signInDetails")} disabled={!configured} onPress={() => open("/login")} />
      {!configured && <AccountText style={styles.centred}>{t("googleSignInUnavailable")}</AccountText>}
    </>
  );
}

type TextLinkProps = { label: string; onPress: () => void; disabled?: boolean };

export function TextLink({ label, onPress, disabled = false }: TextLinkProps) {
  const { brand } = usePalette();
  return (
    <PressScale
      accessibilityRole="button"
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={onPress}
      scaleTo={ButtonMetrics.pressScale}
      style={[styles.link, disabled && styles.disabled]}
    >
      <Text style={[styles.linkText, { color: brand }]}>{label}</Text>
    </PressScale>
  );
}

const styles = StyleSheet.create({
  actions: { alignItems: "center", gap: 4 },
  centred: { textAlign: "center" },
  link: { alignItems: "center", justifyContent: "center", minHeight: ButtonMetrics.touchTarget, paddingHorizontal: 16 },
  linkText: { ...Type.bodyStrong, textAlign: "center" },
  disabled: { opacity: ButtonMetrics.disabledOpacity },
});
