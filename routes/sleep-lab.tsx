import { ScrollView, StyleSheet, Text } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";

import { LabCard } from "@/components/night/labCard";
import { Comparison, ModelLabels, reportedLine } from "@/components/night/labComparison";
import { LabSwitch } from "@/components/night/labSwitch";
import { useI18n } from "@/i18n/language";
import { useApp } from "@/lib/night/app";
import { formatNightDate } from "@/lib/night/nightTimes";
import { useSleepLab } from "@/lib/night/sleepLab";
import { ScreenHeader } from "@/ui/screenHeader";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

export default function SleepLabScreen() {
  const { t, locale } = useI18n();
  const { localNights } = useApp();
  const { highlights, set } = useSleepLab();
  const styles = useThemeStyles(createStyles);
  const compared = localNights.find(({ shadowDiff }) => shadowDiff);
  const diff = compared?.shadowDiff;
  return (
    <SafeAreaView style={styles.page}>
      <ScreenHeader back title={t("sleepLabTitle")} />
      <ScrollView contentContainerStyle={styles.column}>
        <LabCard>
          <LabSwitch
            hint={t("sleepLabHighlightsHint")}
            label={t("sleepLabHighlights")}
            last
            onChange={(on) => void set({ highlights: on }).catch(() => undefined)}
            value={highlights}
          />
        </LabCard>
        <Text style={styles.note}>{t("sleepLabNextNight")}</Text>
        <Text accessibilityRole="header" style={styles.heading}>
          {t("sleepLabLatest")}
        </Text>
        {compared && diff ? (
          <Comparison
            date={formatNightDate(compared.startedAt, locale)}
            diff={diff}
            reported={reportedLine(compared)}
          />
        ) : (
          <Text style={styles.note}>{t("sleepLabNoComparison")}</Text>
        )}
        {diff?.l2 && <ModelLabels l2={diff.l2} />}
      </ScrollView>
    </SafeAreaView>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    page: { flex: 1, paddingHorizontal: Spacing.four, backgroundColor: palette.bgSoft },
    column: { gap: Spacing.three, paddingBottom: 32 },
    note: { ...Type.caption, paddingHorizontal: 4, color: palette.textMuted },
    heading: { ...Type.subheading, marginTop: 8, paddingHorizontal: 4, color: palette.text },
  });
