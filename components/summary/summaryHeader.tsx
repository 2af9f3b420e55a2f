import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { AppIcon } from "@/ui/appIcon";
import { IconKey } from "@/ui/iconKey";
import { ButtonMetrics } from "@/ui/type";

export function SummaryHeader() {
  const { t } = useI18n();
  return (
    <View style={styles.header}>
      <IconKey
        accessibilityLabel={t("checkInClose")}
        hitSlop={12}
        icon={<AppIcon color="#FFF8F0" name="close" size={17} />}
        onPress={() => goBack("/")}
        style={styles.key}
        tone="plain"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: 44, paddingHorizontal: 12 },
  key: { width: ButtonMetrics.touchTarget, height: ButtonMetrics.touchTarget },
});
