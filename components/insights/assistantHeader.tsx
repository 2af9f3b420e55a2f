import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { goBack, open } from "@/lib/app/navigation";
import { BuddyImage } from "@/ui/brand";
import { FitText } from "@/ui/fitText";
import { ThemeGlass } from "@/ui/glass";
import { IconKey } from "@/ui/iconKey";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { OnlineDot } from "./onlineDot";

const openPersonality = () => open({ pathname: "/companion", params: { tab: "companion", section: "personality" } });

export function AssistantHeader({ buddyId, nights }: { buddyId: string; nights: number }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.header}>
      <IconKey accessibilityLabel={t("back")} glyph="back" onPress={() => goBack()} />
      <ThemeGlass padding={8} style={styles.card}>
        <BuddyImage id={buddyId} size={38} />
        <View style={styles.words}>
          <View accessible accessibilityRole="header">
            <FitText style={styles.title} text={t("aiProfileTitle")} />
          </View>
          <View style={styles.status}>
            <OnlineDot />
            <Text style={styles.statusText}>
              {nights > 0 ? t("aip3Status", { value0: nights, count: nights }) : t("aip3StatusNew")}
            </Text>
          </View>
        </View>
      </ThemeGlass>
      <IconKey accessibilityLabel={t("psxTitle")} glyph="companion" onPress={openPersonality} />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    header: { flexDirection: "row", alignItems: "center", gap: 8, paddingVertical: 10 },
    card: { flex: 1, flexDirection: "row", alignItems: "center", gap: 8 },
    words: { flex: 1 },
    title: { ...Type.bodyStrong, color: palette.text },
    status: { flexDirection: "row", alignItems: "center", gap: 5 },
    statusText: { ...Type.micro, flexShrink: 1, color: palette.textMuted },
  });
