import { List, Row } from "@/components/profile/settingsRows";
import { LANGUAGE_NAMES, useI18n } from "@/i18n/language";
import { APP_LINK_ORIGIN } from "@/lib/http/appLinkOrigin";
import { useSleepLab } from "@/lib/night/sleepLab";
import { Subheading } from "@/ui/text";

export function SettingsList() {
  const { t, locale } = useI18n();
  const { supported } = useSleepLab();
  return (
    <>
      <List>
        <Row
          glyph={{ ios: "globe", android: "language" }}
          href="/language"
          label={t("language")}
          meta={LANGUAGE_NAMES[locale]}
        />
        <Row glyph={{ ios: "moon.fill", android: "dark_mode" }} href="/appearance" label={t("appearance")} />
        <Row
          glyph={{ ios: "bell.fill", android: "notifications" }}
          href="/info?topic=notifications"
          label={t("notifications")}
        />
        <Row glyph={{ ios: "envelope.fill", android: "mail" }} href="/email-settings" label={t("emailTitle")} />
        <Row
          glyph={{ ios: "lock.shield.fill", android: "shield" }}
          label={t("privacyPolicy")}
          url={`${APP_LINK_ORIGIN}/privacy`}
        />
      </List>
      {supported && (
        <>
          <Subheading style={{ marginTop: 8 }}>{t("experimentalFeatures")}</Subheading>
          <List>
            <Row glyph={{ ios: "waveform", android: "graphic_eq" }} href="/sleep-lab" label={t("sleepLabTitle")} />
          </List>
        </>
      )}
    </>
  );
}
