import { StyleSheet, Text, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { useApp } from "@/lib/night/app";
import { BEDTIME_STEP_MIN, minutesBetween } from "@/lib/plan/planEditing";
import { firstReminderMinutes } from "@/lib/plan/reminders";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { BuddyImage } from "@/ui/brand";
import { ThemeGlass } from "@/ui/glass";
import { PressScale } from "@/ui/pressScale";
import { Note } from "@/ui/text";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";
import { BedtimeRow } from "./bedtimeRow";

const BUDDY_SIZE = 84;
const PEEK = 60;

export function BedtimeCard({ editor, onPickTime }: { editor: PlanEditor; onPickTime: () => void }) {
  const { bedtime, plan, suggested, busy } = editor;
  const { t, clockAtMinutes } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { buddyId } = useApp();
  const reminder = firstReminderMinutes(bedtime, plan.items);
  const offered = suggested !== null && Math.abs(minutesBetween(bedtime, suggested)) >= BEDTIME_STEP_MIN;
  return (
    <View style={styles.frame}>
      <View style={styles.buddy}>
        <BuddyImage id={buddyId ?? "rudu"} size={BUDDY_SIZE} />
      </View>
      <ThemeGlass style={styles.card}>
        <BedtimeRow editor={editor} large onPickTime={onPickTime} />
        <Note style={styles.reminder}>
          {t("planReminderAt", { value0: clockAtMinutes(reminder.minutes), value1: reminder.lead })}
        </Note>
        {offered && (
          <PressScale
            accessibilityRole="button"
            disabled={busy}
            onPress={() => editor.setBedtime(suggested)}
            style={styles.suggestion}
          >
            <Note numberOfLines={2} style={styles.advice}>
              {t("planBedtimeSuggest", { value0: clockAtMinutes(suggested) })}
            </Note>
            <Text style={styles.use}>{t("planBedtimeSuggestUse")}</Text>
          </PressScale>
        )}
      </ThemeGlass>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    frame: { paddingTop: PEEK },
    buddy: { position: "absolute", top: 0, alignSelf: "center", pointerEvents: "none" },
    card: { gap: Spacing.two },
    reminder: { textAlign: "center" },
    suggestion: {
      flexDirection: "row",
      alignItems: "center",
      gap: Spacing.two,
      minHeight: 44,
      paddingHorizontal: 12,
      borderRadius: 14,
      backgroundColor: palette.bg,
    },
    advice: { flex: 1, color: palette.text },
    use: { ...Type.captionStrong, color: palette.brand },
  });
