import { StyleSheet } from "react-native";

import { AppVersion, Row } from "@/components/profile/settingsRows";
import { LANGUAGE_NAMES, useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { useProfile } from "@/lib/account/profile";
import { open } from "@/lib/app/navigation";
import { buddyName } from "@/lib/companion/voice";
import { useApp } from "@/lib/night/app";
import { Appear } from "@/ui/appear";
import { PrimaryButton } from "@/ui/button";
import { RowGroup } from "@/ui/listRow";
import { Page, TAB_EDGES } from "@/ui/page";
import { Heading } from "@/ui/text";
import { Type } from "@/ui/type";
import { VovuDidi } from "@/ui/vovuDidi";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function ProfileScreen() {
  const { t, locale } = useI18n();
  const { session } = useAuth();
  const { profile } = useProfile();
  const { nights, buddyId } = useApp();
  return (
    <Page
      backdrop={<VovuDidi />}
      edges={TAB_EDGES}
      header={<Heading style={styles.title}>{t("me")}</Heading>}
      margin={16}
    >
      <Appear>
        <RowGroup>
          <Row
            glyph="me"
            href="/account"
            label={session ? (profile?.displayName ?? t("yourAccount")) : t("guestAccount")}
          />
          <Row
            glyph="records"
            href="/history"
            label={t("sleepRecords")}
            meta={t("recordsSaved", { value0: nights.length })}
          />
          <Row glyph="companion" href="/buddy" label={t("sleepBuddy")} meta={buddyName(buddyId)} />
        </RowGroup>
      </Appear>
      {!session && <PrimaryButton label={`${t("meLoginSync")} →`} onPress={() => open("/login")} />}
      <Appear index={1}>
        <RowGroup>
          <Row
            glyph={{ ios: "globe", android: "language" }}
            href="/language"
            label={t("language")}
            meta={LANGUAGE_NAMES[locale]}
          />
          <Row glyph="day" href="/appearance" label={t("appearance")} />
          <Row glyph="experiment" href="/sleep-lab" label={t("sleepLabTitle")} />
          <Row glyph="replay" href="/launch" label={t("lfxReplayIntro")} />
        </RowGroup>
      </Appear>
      <AppVersion />
    </Page>
  );
}

const styles = StyleSheet.create({ title: { ...Type.title, paddingTop: 12, paddingBottom: 16 } });
