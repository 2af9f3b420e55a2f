import { StyleSheet, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { goHome, open } from "@/lib/app/navigation";
import { IconKey } from "@/ui/iconKey";
import { Note, Title } from "@/ui/text";
import { Spacing } from "@/ui/theme";
import { Type } from "@/ui/type";

export function MyPlanHeader({ bedtime, minutes }: { bedtime: number; minutes: number }) {
  const { t, clockAtMinutes } = useI18n();
  return (
    <View style={styles.row}>
      <View style={styles.words}>
        <Title style={Type.title}>{t("rcpxMyPlanTitle")}</Title>
        <Note>{t("rcpxMyPlanTonight", { value0: clockAtMinutes(bedtime), value1: minutes })}</Note>
      </View>
      <IconKey accessibilityLabel={t("rcpxEditPlan")} glyph="edit" onPress={() => open("/bedtime-reminder")} />
      <IconKey accessibilityLabel={t("rcpxBackHome")} glyph="home" onPress={goHome} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: Spacing.two, paddingTop: 12 },
  words: { flex: 1 },
});
