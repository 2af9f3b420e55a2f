import { EmailSettings } from "@/components/email/emailSettings";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { SecondaryButton } from "@/ui/button";
import { Card } from "@/ui/glass";
import { Page } from "@/ui/page";
import { Paragraph } from "@/ui/text";

export default function EmailSettingsScreen() {
  const { t } = useI18n();
  const { session } = useAuth();
  return (
    <Page title={t("emailTitle")}>
      {session ? (
        <EmailSettings key={session.token} email={session.user.email} />
      ) : (
        <Card style={{ gap: 16 }}>
          <Paragraph>{t("emailSignInRequired")}</Paragraph>
          <SecondaryButton label={t("signInDetails")} onPress={() => open("/account")} />
        </Card>
      )}
    </Page>
  );
}
