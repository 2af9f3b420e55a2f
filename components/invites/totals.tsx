import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { Card } from "@/ui/glass";
import { Note, Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

export function Totals({ totals }: { totals: { sup: number } }) {
  const { t, formatNumber } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <Card style={styles.card}>
      <Subheading>{t("ivxEarnedTitle")}</Subheading>
      <View style={styles.tile}>
        <Note>{t("ivxEarnedSup")}</Note>
        <Text style={styles.figure}>{formatNumber(totals.sup)}</Text>
      </View>
    </Card>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { gap: 12 },
    tile: { gap: 2, padding: 14, borderRadius: 16, backgroundColor: palette.bg },
    figure: {
      ...Type.figure,
      fontSize: Type.heading.fontSize,
      lineHeight: Type.heading.lineHeight,
      fontVariant: ["tabular-nums"],
      color: palette.text,
    },
  });
