import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { LifePlanScreenState } from "@/lib/life/useLifePlanScreen";
import { DoneButton } from "@/ui/doneButton";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { look } from "./lifeLook";

/** Keeps the plan that the screen shows, and says whether that is still to do; a plan that is gone leaves its news. */
export function SavePlan({ screen: { busy, keep, message, shown } }: { screen: LifePlanScreenState }) {
  const { t } = useI18n();
  const { error, brand } = usePalette();
  return (
    <View style={styles.column}>
      {shown && <DoneButton disabled={busy} label={`📌 ${t("lifxSaveMine")}`} onPress={keep} />}
      {message && (
        <Text
          accessibilityLiveRegion="polite"
          style={[Type.captionStrong, look.centred, { color: message === "lifxSaveError" ? error : brand }]}
        >
          {t(message)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: 8 } });
