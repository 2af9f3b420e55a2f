import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useApp } from "@/lib/night/app";
import { SecondaryButton } from "@/ui/button";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const WORDS = {
  syncing: "historyRestoring",
  error: "historyRestoreFailed",
  pending: "historyRestorePending",
} as const;

/** The status of the history's download; renders nothing once it is complete. */
export function HistorySyncNotice() {
  const { t } = useI18n();
  const { historyPhase, retryHistory } = useApp();
  const styles = useThemeStyles(createStyles);
  if (historyPhase === "idle") return null;
  return (
    <View style={styles.notice}>
      <Text accessibilityLiveRegion="polite" style={styles.words}>
        {t(WORDS[historyPhase])}
      </Text>
      {historyPhase === "error" && <SecondaryButton label={t("tryAgain")} onPress={retryHistory} />}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    notice: { gap: 12, paddingBottom: 12 },
    words: { ...Type.body, color: palette.textMuted },
  });
