import { FlatList, StyleSheet, Text, View } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { HistorySyncNotice } from "@/components/history/historySyncNotice";
import { NightRow } from "@/components/history/nightRow";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useApp } from "@/lib/night/app";
import { PrimaryButton } from "@/ui/button";
import { ScreenHeader } from "@/ui/screenHeader";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function SleepRecordsScreen() {
  const { t } = useI18n();
  const { nights, historyPhase } = useApp();
  const styles = useThemeStyles(createStyles);
  return (
    <SafeAreaView edges={["top"]} style={styles.page}>
      <ScreenHeader back title={t("sleepRecords")} />
      <FlatList
        contentContainerStyle={styles.column}
        data={nights}
        keyExtractor={(night) => night.sessionId}
        ListEmptyComponent={historyPhase === "idle" ? NoNights : null}
        ListHeaderComponent={HistorySyncNotice}
        renderItem={({ item }) => <NightRow night={item} />}
      />
    </SafeAreaView>
  );
}

function NoNights() {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.none}>
      <Text style={styles.noneYet}>{t("noSavedNightYet")}</Text>
      <PrimaryButton label={t("startSleep")} onPress={() => open("/sleep")} />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, paddingHorizontal: Spacing.four, backgroundColor: palette.bgSoft },
    column: { gap: 10, paddingBottom: 32 },
    none: { gap: 20, paddingTop: 48 },
    noneYet: { ...Type.body, color: palette.textMuted, textAlign: "center" },
  });
