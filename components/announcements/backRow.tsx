import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { AppIcon } from "@/ui/appIcon";
import { Pressable } from "@/ui/pressable";
import { usePalette } from "@/ui/theme";

/** The way back, and a title beside it. */
export function BackRow({ children }: { children: ReactNode }) {
  const { t } = useI18n();
  const { card, text } = usePalette();
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityLabel={t("back")}
        accessibilityRole="button"
        hitSlop={8}
        onPress={() => goBack()}
        style={({ pressed }) => [styles.key, { backgroundColor: card }, pressed && styles.pressed]}
      >
        <AppIcon color={text} name={{ ios: "chevron.left", android: "arrow_back" }} size={18} />
      </Pressable>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10, paddingVertical: 12 },
  key: { width: 38, height: 38, alignItems: "center", justifyContent: "center", borderRadius: 19 },
  pressed: { opacity: 0.85 },
});
