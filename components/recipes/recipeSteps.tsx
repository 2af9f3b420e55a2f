import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { planStepLabel } from "@/lib/habits/habitLabels";
import type { BreathingRhythm, PlanItem } from "@/lib/plan/bedtimePlan";
import { breathSeconds } from "@/lib/recipes/breathing";
import { Note } from "@/ui/text";
import type { Palette } from "@/ui/theme";
import { RevozInk, useToneStyles } from "@/ui/tones";
import { Type } from "@/ui/type";

type RecipeStepsProps = {
  items: readonly PlanItem[];
  bedtime: number;
  breathing: BreathingRhythm | null;
  /** In the night palette, with the last step in gold. */
  night?: boolean;
};

/** A routine as a timeline. */
export function RecipeSteps({ items, bedtime, breathing, night = false }: RecipeStepsProps) {
  const { t, clockAtMinutes } = useI18n();
  const styles = useToneStyles(night ? "night" : "light", createStyles);
  return (
    <View>
      {items.map(({ id, offset }, index) => {
        const last = index === items.length - 1;
        return (
          <View key={id} accessible style={[styles.row, night && !last && styles.tall]}>
            <View style={styles.rail}>
              <View style={[styles.dot, night && last && styles.goldDot]} />
              {last ? null : <View style={styles.line} />}
            </View>
            <Text style={styles.time}>{clockAtMinutes(bedtime + offset)}</Text>
            <View style={[styles.words, !last && styles.spaced]}>
              <Text style={[styles.label, night && last && styles.goldLabel]}>
                {t(planStepLabel(id, { breathing }))}
              </Text>
              {id === "breathe" && breathing ? (
                <Note>
                  {t("recipeBreathingRhythm", {
                    value0: breathSeconds(breathing),
                    value1: breathing.minutes,
                  })}
                </Note>
              ) : null}
            </View>
          </View>
        );
      })}
    </View>
  );
}

const DOT = 10;
const ABOVE_DOT = (Type.body.lineHeight - DOT) / 2;

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { flexDirection: "row", gap: 12 },
    rail: { alignItems: "center" },
    dot: { width: DOT, height: DOT, marginTop: ABOVE_DOT, borderRadius: DOT / 2, backgroundColor: palette.brand },
    line: { flex: 1, width: 2, marginBottom: -ABOVE_DOT, backgroundColor: palette.lavenderDeep },
    time: { ...Type.bodyStrong, minWidth: 46, color: palette.brand, fontVariant: ["tabular-nums"] },
    tall: { minHeight: 42 },
    goldDot: { backgroundColor: RevozInk.gold },
    goldLabel: { color: RevozInk.gold, fontWeight: "800" },
    words: { flex: 1 },
    spaced: { paddingBottom: 14 },
    label: { ...Type.body, color: palette.text },
  });
