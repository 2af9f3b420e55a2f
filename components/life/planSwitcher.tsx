import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { iconLabel, lifeKeyCopy } from "@/lib/life/lifeCopy";
import { LIFE_SLEEP_GOALS, type LifePlanKey, type LifeSleepGoal } from "@/lib/life/lifePlan";
import { Chip, ChipRow } from "@/ui/chip";
import { Rail } from "@/ui/rail";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { NightColor } from "@/ui/tones";

import { LifeColor, look } from "./lifeLook";
import { DayPanel } from "./panels";

const CHIP_HEIGHT = 38;

type PlanSwitcherProps = {
  goals: readonly LifePlanKey[];
  selected: LifePlanKey;
  notes?: Partial<Record<LifePlanKey, string>>;
  onSelect: (key: LifePlanKey) => void;
  onAdd?: (goal: LifeSleepGoal) => void;
};

export function PlanSwitcher({ goals, selected, notes, onSelect, onAdd }: PlanSwitcherProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const [picking, setPicking] = useState(false);
  const missing = onAdd ? LIFE_SLEEP_GOALS.filter((goal) => !goals.includes(goal)) : [];
  const add = (goal: LifeSleepGoal) => {
    setPicking(false);
    onAdd?.(goal);
  };
  return (
    <View style={styles.switcher}>
      <Rail accessibilityRole="tablist" gap={8}>
        {goals.map((key) => (
          <Chip
            key={key}
            accessibilityRole="tab"
            height={CHIP_HEIGHT}
            label={[iconLabel(t, lifeKeyCopy(key)), notes?.[key]].filter(Boolean).join("  ")}
            onPress={() => onSelect(key)}
            selected={key === selected}
            style={key === selected ? styles.chosen : styles.other}
            textStyle={key === selected && styles.chosenInk}
          />
        ))}
        {missing.length > 0 && (
          <Chip
            accessibilityState={{ expanded: picking }}
            height={CHIP_HEIGHT}
            label={`${picking ? "×" : "+"} ${t("mpxAddPlan")}`}
            onPress={() => setPicking(!picking)}
          />
        )}
      </Rail>
      {picking && missing.length > 0 && (
        <DayPanel>
          <Text style={look.dayTitle}>{t("mpxAddPlanPick")}</Text>
          <ChipRow>
            {missing.map((goal) => (
              <Chip key={goal} label={iconLabel(t, lifeKeyCopy(goal))} onPress={() => add(goal)} />
            ))}
          </ChipRow>
        </DayPanel>
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    switcher: { gap: 10 },
    // The edge sets it off from a dark page.
    chosen: { borderWidth: 1.5, borderColor: NightColor.accent, backgroundColor: LifeColor.night },
    chosenInk: { color: LifeColor.onNight },
    other: { backgroundColor: palette.card },
  });
