import { StyleSheet, Text, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { BEDTIME_STEP_MIN } from "@/lib/plan/planEditing";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { PressScale } from "@/ui/pressScale";
import { StepperPill } from "@/ui/stepperPill";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type BedtimeRowProps = { editor: PlanEditor; large?: boolean; onPickTime: () => void };

/** The bedtime between the two pills that move it. */
export function BedtimeRow({ editor: { bedtime, busy, shiftBedtime }, large = false, onPickTime }: BedtimeRowProps) {
  const { t, clockAtMinutes } = useI18n();
  const styles = useThemeStyles(createStyles);
  const clock = clockAtMinutes(bedtime);
  const pill = { disabled: busy, height: large ? 44 : 36, onStep: shiftBedtime };
  return (
    <View style={styles.row}>
      <StepperPill {...pill} delta={-BEDTIME_STEP_MIN} label={t("bedtimeEarlier")} />
      <PressScale
        accessibilityLabel={`${t("alarmEditTime")}, ${clock}`}
        accessibilityRole="button"
        disabled={busy}
        onPress={onPickTime}
        style={styles.key}
      >
        <Text accessibilityLiveRegion="polite" style={[large ? Type.display : Type.title, styles.clock]}>
          {clock}
        </Text>
      </PressScale>
      <StepperPill {...pill} delta={BEDTIME_STEP_MIN} label={t("bedtimeLater")} />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: Spacing.three },
    key: { justifyContent: "center", minHeight: 44 },
    clock: { color: palette.text, fontVariant: ["tabular-nums"] },
  });
