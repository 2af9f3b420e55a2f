import { StyleSheet, Text, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { planStepLabel } from "@/lib/habits/habitLabels";
import type { PlanItem } from "@/lib/plan/bedtimePlan";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type StepLineProps = { editor: PlanEditor; step: PlanItem; note?: string };

/** A step's time, its name and a line below it, for a row to hold. */
export function StepLine({ editor: { plan, bedtime }, step, note }: StepLineProps) {
  const { t, clockAtMinutes } = useI18n();
  const styles = useThemeStyles(createStyles);
  return (
    <>
      <Text style={styles.time}>{clockAtMinutes(bedtime + step.offset)}</Text>
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.label}>
          {t(planStepLabel(step.id, plan))}
        </Text>
        {note ? <Text style={styles.note}>{note}</Text> : null}
      </View>
    </>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    time: { ...Type.captionStrong, minWidth: 40, color: palette.brand, fontVariant: ["tabular-nums"] },
    words: { flex: 1, minWidth: 0 },
    label: { ...Type.body, color: palette.text },
    note: { ...Type.micro, color: palette.textMuted },
  });
