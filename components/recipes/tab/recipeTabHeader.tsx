import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { FitText } from "@/ui/fitText";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { PANE_MARGIN } from "./recipeGrid";
import { ViewSwitch, type ViewSwitchProps } from "./viewSwitch";

export function RecipeTabHeader(props: ViewSwitchProps) {
  const { t } = useI18n();
  const { brand, text, textMuted } = usePalette();
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <View style={styles.titles}>
          <Text accessibilityRole="header" numberOfLines={1} style={[Type.title, { color: text }]}>
            {t("recipeTab")}
          </Text>
          <FitText minScale={0.8} style={[Type.caption, { color: textMuted }]} text={t("recipeTabSubtitle")} />
        </View>
        <Button
          accessibilityLabel={t("recipeEditorTitle")}
          icon={<AppIcon color={brand} name="add" size={16} />}
          label={t("rcp2Create")}
          onPress={() => open("/recipe-editor")}
          size="compact"
          style={styles.create}
          variant="secondary"
        />
      </View>
      <ViewSwitch {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: 12, paddingHorizontal: PANE_MARGIN, paddingTop: 12, paddingBottom: 8 },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  titles: { flex: 1 },
  create: { maxWidth: "50%" },
});
