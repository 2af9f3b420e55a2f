import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { DORM_NAME_ICONS, DORM_NAMES, type DormName, dormNameKey } from "@/lib/dorm/vocabulary";
import { Pressable } from "@/ui/pressable";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { selectedChip, useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

export function NameTiles({ value, onChange }: { value: DormName; onChange: (name: DormName) => void }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const chosen = selectedChip(useRevozTone());
  return (
    <View accessibilityLabel={t("dmxPickName")} accessibilityRole="radiogroup" style={styles.tiles}>
      {DORM_NAMES.map((name) => (
        <Pressable
          key={name}
          accessibilityLabel={t(dormNameKey(name))}
          accessibilityRole="radio"
          accessibilityState={{ checked: name === value }}
          onPress={() => onChange(name)}
          style={({ pressed }) => [styles.tile, name === value && chosen.fill, pressed && styles.pressed]}
        >
          <Text style={styles.emoji}>{DORM_NAME_ICONS[name]}</Text>
          <Text numberOfLines={2} style={[styles.name, name === value && chosen.text]}>
            {t(dormNameKey(name))}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const createStyles = ({ card, text }: Palette) =>
  StyleSheet.create({
    tiles: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", rowGap: 8 },
    tile: {
      flexDirection: "row",
      alignItems: "center",
      gap: 8,
      width: "48.8%",
      minHeight: 58,
      paddingHorizontal: 10,
      borderRadius: 18,
      backgroundColor: card,
    },
    pressed: { opacity: 0.85 },
    emoji: { fontSize: 20, color: text },
    name: { ...Type.captionStrong, flex: 1, minWidth: 0, color: text },
  });
