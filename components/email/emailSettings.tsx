import { ActivityIndicator, StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { type EmailPreferences, emailView } from "@/lib/email/emailPreferences";
import { useEmailPreferences } from "@/lib/email/useEmailPreferences";
import { PrimaryButton, SecondaryButton } from "@/ui/button";
import { Card } from "@/ui/glass";
import { ErrorText, Note, Paragraph } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

export function EmailSettings({ email }: { email: string }) {
  const { t } = useI18n();
  const { brand } = usePalette();
  const { data, loading, saving, busy, error, notice, refresh, update } = useEmailPreferences(email);
  return (
    <>
      <Paragraph muted>{t("emailDescription")}</Paragraph>
      <Card style={styles.card}>
        <View>
          <Note>{t("emailAddressLabel")}</Note>
          <Paragraph selectable style={Type.subheading}>
            {data?.address || email || t("emailNoAddress")}
          </Paragraph>
        </View>
        {loading && (
          <View style={styles.loading}>
            <ActivityIndicator aria-hidden color={brand} />
            <Note>{t("emailLoading")}</Note>
          </View>
        )}
        {data && <Subscription busy={busy} email={email} preferences={data} saving={saving} update={update} />}
      </Card>
      {notice && <Paragraph live>{t(notice)}</Paragraph>}
      {error && (
        <>
          <ErrorText>{t(error)}</ErrorText>
          <SecondaryButton disabled={saving} label={t("tryAgain")} onPress={refresh} />
        </>
      )}
    </>
  );
}

type SubscriptionProps = {
  preferences: EmailPreferences;
  email: string;
  busy: boolean;
  saving: boolean;
  update: (subscribe: boolean) => void;
};

function Subscription({ preferences, email, busy, saving, update }: SubscriptionProps) {
  const { t } = useI18n();
  const { brand } = usePalette();
  const { line, action, canSubscribe, pending } = emailView(preferences, email);
  return (
    <>
      <Paragraph live style={[Type.bodyStrong, { color: brand }]}>
        {t(line)}
      </Paragraph>
      {canSubscribe && <Note>{t("emailConfirmationHint")}</Note>}
      {action && (
        <PrimaryButton
          accessibilityState={{ busy: saving }}
          disabled={busy}
          label={t(saving ? "emailUpdating" : action)}
          onPress={() => update(canSubscribe)}
        />
      )}
      {pending && <SecondaryButton disabled={busy} label={t("emailCancelPending")} onPress={() => update(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12 },
  loading: { flexDirection: "row", alignItems: "center", gap: 10 },
});
