import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { AppIcon } from "@/ui/appIcon";
import { GlassButton } from "@/ui/button";
import { RevozTitleMark } from "@/ui/revozTitleMark";
import { Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

export function ChallengeTitle() {
  const { t } = useI18n();
  const { text } = usePalette();
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <View style={styles.titleRow}>
          <Text accessibilityRole="header" numberOfLines={1} style={[styles.title, { color: text }]}>
            {t("challenge")}
          </Text>
          <RevozTitleMark large />
        </View>
        <Note numberOfLines={1}>{t("challengeSubtitle")}</Note>
      </View>
      <GlassButton
        compact
        icon={<AppIcon name="goal" size={16} />}
        label={t("quests")}
        onPress={() => open("/quests")}
        style={styles.quests}
        variant="glass"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 4 },
  words: { flex: 1 },
  titleRow: { flexDirection: "row", alignItems: "center", gap: 4 },
  title: { ...Type.title, flexShrink: 1, letterSpacing: -0.8 },
  quests: { gap: 4, paddingHorizontal: 12 },
});
