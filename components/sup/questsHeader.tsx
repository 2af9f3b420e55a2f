import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { goBack, open } from "@/lib/app/navigation";
import { FitText } from "@/ui/fitText";
import { IconKey } from "@/ui/iconKey";
import { PressScale } from "@/ui/pressScale";
import { Paragraph } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { RevozGold } from "@/ui/tones";
import { touchSlop, Type } from "@/ui/type";

const CHIP_HEIGHT = 36;

export function QuestsHeader({ balance, missedADay }: { balance: number | null; missedADay: boolean }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <IconKey accessibilityLabel={t("back")} glyph="back" onPress={() => goBack()} />
        <View accessibilityRole="header" accessible style={styles.fill}>
          <FitText style={styles.title} text={t("quests")} />
        </View>
        {balance !== null && (
          <PressScale
            accessibilityLabel={t("supWallet")}
            accessibilityRole="button"
            hitSlop={touchSlop(CHIP_HEIGHT)}
            onPress={() => open("/sup")}
            style={styles.chip}
          >
            <Text style={styles.balance}>🪙 {t("questsBalance", { value0: balance })} ›</Text>
          </PressScale>
        )}
      </View>
      <Paragraph muted numberOfLines={2}>
        {t("questsSubtitle")}
      </Paragraph>
      {missedADay && (
        <PressScale
          accessibilityRole="button"
          onPress={() => open("/sup-card/makeup")}
          scaleTo={0.98}
          style={styles.hint}
        >
          <Text style={styles.hintText}>🔥 {t("questsMakeupHint")} ›</Text>
        </PressScale>
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    header: { gap: 10, paddingTop: 8 },
    row: { flexDirection: "row", alignItems: "center", gap: 12 },
    fill: { flex: 1 },
    title: { ...Type.title, color: palette.text },
    chip: {
      minHeight: CHIP_HEIGHT,
      justifyContent: "center",
      paddingHorizontal: 12,
      borderRadius: CHIP_HEIGHT / 2,
      borderWidth: 1,
      borderColor: RevozGold.lineLight,
      backgroundColor: palette.card,
    },
    balance: { ...Type.captionStrong, color: palette.text },
    hint: {
      minHeight: 44,
      justifyContent: "center",
      paddingHorizontal: 14,
      paddingVertical: 10,
      borderRadius: 16,
      backgroundColor: palette.card,
    },
    hintText: { ...Type.captionStrong, color: palette.text },
  });
