import { StyleSheet, Text, useWindowDimensions, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { loginArtSize } from "@/lib/account/loginArtSize";
import { AppIcon } from "@/ui/appIcon";
import { LAUNCH_GUTTER, LaunchColor, Reveal } from "@/ui/motionKit";
import { Type } from "@/ui/type";

import { SleepingDuo } from "./sleepingDuo";

export function LoginWelcome() {
  const { t } = useI18n();
  const { width, height } = useWindowDimensions();
  return (
    <>
      <SleepingDuo size={loginArtSize(width, height, LAUNCH_GUTTER)} />
      <Reveal delay={100} style={styles.words}>
        <Text accessibilityRole="header" style={styles.title}>
          {t("loginTitle")}
        </Text>
        <Text style={styles.subtitle}>{t("loginSubtitle")}</Text>
        <View style={styles.privacy}>
          <AppIcon name="lock" size={16} surface="night" color={LaunchColor.accent} />
          <Text style={styles.promise}>{t("lgxPrivacy")}</Text>
        </View>
      </Reveal>
    </>
  );
}

const styles = StyleSheet.create({
  words: { alignItems: "center", gap: 8, marginTop: -8 },
  title: { ...Type.title, color: LaunchColor.ink, letterSpacing: 0.5, textAlign: "center" },
  subtitle: { ...Type.body, color: LaunchColor.muted, textAlign: "center" },
  privacy: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 6, marginTop: 4 },
  promise: { ...Type.caption, flexShrink: 1, color: LaunchColor.accent, textAlign: "center" },
});
