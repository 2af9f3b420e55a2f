import { StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { Button } from "@/ui/button";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type Area = TranslationKey extends infer Key ? (Key extends `coming_${infer Name}` ? Name : never) : never;

/** Stands in for a screen that isn't built yet. */
export function ComingScreen({ area }: { area: Area }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const insets = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <Text accessibilityRole="header" style={styles.title}>
        {t(`coming_${area}`)}
      </Text>
      <Text style={styles.body}>{t("comingBody")}</Text>
      <Button label={t("back")} variant="secondary" onPress={() => goBack()} />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: {
      flex: 1,
      alignItems: "center",
      justifyContent: "center",
      gap: Spacing.three,
      paddingHorizontal: Spacing.four,
      backgroundColor: palette.bg,
    },
    title: { ...Type.heading, color: palette.text, textAlign: "center" },
    body: { ...Type.body, color: palette.textMuted, textAlign: "center", maxWidth: 360 },
  });
