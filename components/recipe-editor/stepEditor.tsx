import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { PLAN_STEP_NAMES } from "@/lib/habits/habitLabels";
import {
  hasStep,
  PLAN_ITEM_IDS,
  PLAN_LIMIT,
  PLAN_STEP_MIN,
  type PlanItem,
  removeStep,
  routineMinutes,
  stepMinutes,
} from "@/lib/plan/bedtimePlan";
import { stepAdded, stepResized, type Steps, type StepsPatch } from "@/lib/recipes/stepEdits";
import { Chip, ChipRow } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { spokenAs } from "@/ui/spoken";
import { StepperPill } from "@/ui/stepperPill";
import { Note } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { touchSlop, Type } from "@/ui/type";

import { createRowStyles } from "./editorLook";

type StepEditorProps = { steps: Steps; bedtime: number; onChange: (patch: StepsPatch) => void };

export function StepEditor(props: StepEditorProps) {
  const { steps, bedtime, onChange } = props;
  const { t, clockAtMinutes } = useI18n();
  const rows = useThemeStyles(createRowStyles);
  const styles = useThemeStyles(createStyles);
  const total = routineMinutes(steps.items);
  const lengths = stepMinutes(steps.items);
  return (
    <View style={rows.column}>
      <View
        {...spokenAs(`${t("rcpxTotalLabel")} ${t("recipeMinutes", { value0: total })}`)}
        style={[rows.row, rows.box]}
      >
        <View style={rows.fill}>
          <Text style={rows.label}>{t("rcpxTotalLabel")}</Text>
          <Note>
            {clockAtMinutes(bedtime - total)} – {clockAtMinutes(bedtime)}
          </Note>
        </View>
        <Text style={styles.total}>
          {total} <Text style={styles.unit}>{t("rcpxMinUnit")}</Text>
        </Text>
      </View>
      {steps.items.map((item, index) => (
        <StepRow key={item.id} {...props} item={item} length={lengths[index] ?? 0} />
      ))}
      <ChipRow>
        {PLAN_ITEM_IDS.filter((id) => !hasStep(steps, id)).map((id) => (
          <Chip
            key={id}
            disabled={steps.items.length >= PLAN_LIMIT}
            label={`+ ${t(PLAN_STEP_NAMES[id])}`}
            onPress={() => onChange(stepAdded(steps, id))}
          />
        ))}
      </ChipRow>
    </View>
  );
}

function StepRow({ steps, bedtime, onChange, item, length }: StepEditorProps & { item: PlanItem; length: number }) {
  const { t, clockAtMinutes } = useI18n();
  const rows = useThemeStyles(createRowStyles);
  const styles = useThemeStyles(createStyles);
  const { id, offset } = item;
  const label = t(PLAN_STEP_NAMES[id]);

  const resizer = (delta: number) => {
    const patch = stepResized(steps, id, delta);
    return (
      <StepperPill
        delta={delta}
        disabled={!patch}
        height={34}
        label={`${label}, ${t(delta < 0 ? "rcpxStepShorter" : "rcpxStepLonger")}`}
        onStep={() => patch && onChange(patch)}
      />
    );
  };

  return (
    <View style={styles.step}>
      <View style={rows.row}>
        <Text numberOfLines={1} style={[rows.label, rows.fill]}>
          {label}
        </Text>
        <Pressable
          accessibilityLabel={t("planRemove", { value0: label })}
          accessibilityRole="button"
          hitSlop={touchSlop(REMOVE)}
          onPress={() => onChange({ items: removeStep(steps.items, id) })}
          style={styles.remove}
        >
          <Text style={styles.cross}>×</Text>
        </Pressable>
      </View>
      <View style={[rows.row, styles.timing]}>
        <Note style={rows.fill}>{clockAtMinutes(bedtime + offset)}</Note>
        {id !== "ready" && id !== "sound" && (
          <>
            {resizer(-PLAN_STEP_MIN)}
            <Text accessibilityLabel={t("recipeMinutes", { value0: length })} style={rows.value}>
              {t("rcpxStepMin", { value0: length })}
            </Text>
            {resizer(PLAN_STEP_MIN)}
          </>
        )}
      </View>
    </View>
  );
}

const REMOVE = 28;

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    total: { ...Type.title, color: palette.brand, fontVariant: ["tabular-nums"] },
    unit: { ...Type.captionStrong, letterSpacing: 0, color: palette.textMuted },
    step: { paddingBottom: 10, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: palette.line },
    // Clear of the remove key's touch area.
    timing: { paddingRight: REMOVE + 8 },
    remove: { alignItems: "center", justifyContent: "center", width: REMOVE, height: REMOVE },
    cross: { ...Type.heading, fontWeight: "400", color: palette.textMuted },
  });
