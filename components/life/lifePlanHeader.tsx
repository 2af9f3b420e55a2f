import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { IconKey } from "@/ui/iconKey";
import { Note, Title } from "@/ui/text";

import { look } from "./lifeLook";

export function LifePlanHeader() {
  const { t } = useI18n();
  return (
    <View style={[look.row, styles.header]}>
      <View style={look.fill}>
        <Title>{t("lifxTitle")}</Title>
        <Note>{t("lifxSubtitle")}</Note>
      </View>
      <IconKey accessibilityLabel={t("lifxClose")} glyph="close" onPress={() => goBack()} />
    </View>
  );
}

const styles = StyleSheet.create({ header: { paddingVertical: 12 } });
