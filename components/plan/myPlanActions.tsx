import { StyleSheet, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { AppIcon } from "@/ui/appIcon";
import { Button, SecondaryButton } from "@/ui/button";
import { Spacing, usePalette } from "@/ui/theme";

export function MyPlanActions() {
  const { t } = useI18n();
  const { onButton } = usePalette();
  return (
    <View style={styles.row}>
      <Button
        icon={<AppIcon color={onButton} name="edit" size={18} />}
        label={t("lbtxEditTonight")}
        onPress={() => open("/bedtime-reminder")}
        style={styles.half}
      />
      <SecondaryButton
        icon={<AppIcon name="experiment" size={18} />}
        label={t("lbtxEditRecipe")}
        onPress={() => open("/recipe-editor")}
        style={styles.half}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: 10 },
  half: { flex: 1, paddingHorizontal: Spacing.two },
});
