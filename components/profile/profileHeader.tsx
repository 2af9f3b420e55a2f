import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { FitText } from "@/ui/fitText";
import { IconKey } from "@/ui/iconKey";
import { Title } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { SettingsKey } from "./settingsKey";

export function ProfileHeader() {
  const { t } = useI18n();
  const { textMuted } = usePalette();
  return (
    <View style={styles.header}>
      <View style={styles.words}>
        <Title numberOfLines={1} style={Type.title}>
          {t("meTitle")}
        </Title>
        <FitText minScale={0.85} style={[Type.caption, { color: textMuted }]} text={t("meSubtitle")} />
      </View>
      <IconKey accessibilityLabel={t("sleepRecords")} glyph="calendar" hitSlop={8} onPress={() => open("/history")} />
      <SettingsKey />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: "row", alignItems: "center", gap: 8, paddingTop: 6, paddingBottom: 12 },
  words: { flex: 1, minWidth: 0 },
});
