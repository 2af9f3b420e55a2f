import { ScrollView, StyleSheet, Text, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { AppVersion, List, Row } from "@/components/profile/settingsRows";
import { LANGUAGE_NAMES, useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { useProfile } from "@/lib/account/profile";
import { open } from "@/lib/app/navigation";
import { buddyName } from "@/lib/companion/voice";
import { useApp } from "@/lib/night/app";
import { Appear } from "@/ui/appear";
import { PrimaryButton } from "@/ui/button";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";
import { VovuDidi } from "@/ui/vovuDidi";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function ProfileScreen() {
  const { t, locale } = useI18n();
  const { session } = useAuth();
  const { profile } = useProfile();
  const { nights, buddyId } = useApp();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.page}>
      <VovuDidi />
      <SafeAreaView edges={["top"]} style={styles.safe}>
        <Text accessibilityRole="header" style={styles.title}>
          {t("me")}
        </Text>
        <ScrollView contentContainerStyle={styles.column} showsVerticalScrollIndicator={false}>
          <Appear>
            <List>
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
            </List>
          </Appear>
          {!session && <PrimaryButton label={`${t("meLoginSync")} →`} onPress={() => open("/login")} />}
          <Appear index={1}>
            <List>
              <Row
                glyph={{ ios: "globe", android: "language" }}
                href="/language"
                label={t("language")}
                meta={LANGUAGE_NAMES[locale]}
              />
              <Row glyph="day" href="/appearance" label={t("appearance")} />
              <Row glyph="experiment" href="/sleep-lab" label={t("sleepLabTitle")} />
              <Row glyph="replay" href="/launch" label={t("lfxReplayIntro")} />
            </List>
          </Appear>
          <AppVersion />
        </ScrollView>
      </SafeAreaView>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: palette.bg },
    safe: { flex: 1 },
    title: { ...Type.title, paddingHorizontal: 16, paddingTop: 12, paddingBottom: 16, color: palette.text },
    column: { gap: 16, paddingHorizontal: 16, paddingBottom: 40 },
  });
