import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { IconKey } from "@/ui/iconKey";
import { Heading, Note } from "@/ui/text";

import { look } from "./lifeLook";

export function LifePlanHeader() {
  const { t } = useI18n();
  return (
    <View style={[look.row, styles.header]}>
      <View style={look.fill}>
        <Heading aria-level={1}>{t("lifxTitle")}</Heading>
        <Note>{t("lifxSubtitle")}</Note>
      </View>
      <IconKey accessibilityLabel={t("lifxClose")} glyph="close" onPress={() => goBack()} />
    </View>
  );
}

const styles = StyleSheet.create({ header: { paddingVertical: 12 } });
