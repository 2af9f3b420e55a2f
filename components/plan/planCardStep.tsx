import { StyleSheet, View } from "react-native";
import { useI18n } from "@/i18n/language";
import { planStepLabel } from "@/lib/habits/habitLabels";
import { soundMinutes, type PlanItem } from "@/lib/plan/bedtimePlan";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { Chip } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { Paragraph } from "@/ui/text";
import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { StepLine } from "./stepLine";
import { StepShifters } from "./stepShifters";

type PlanCardStepProps = {
  editor: PlanEditor;
  step: PlanItem;
  expanded: boolean;
  onToggle: () => void;
  onOpenSound: () => void;
};

export function PlanCardStep({ editor, step, expanded, onToggle, onOpenSound }: PlanCardStepProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const fromRecipe = editor.recipe?.steps.has(step.id) ? `🧪 ${t("plxRecipeStep")}` : undefined;
  const note = step.id === "sound" ? t("soundLength", { value0: soundMinutes(editor.plan) }) : fromRecipe;
  const remove = () => {
    onToggle();
    editor.removeStep(step.id);
  };
  return (
    <View style={[styles.step, expanded && styles.expanded]}>
      <Pressable
        accessibilityHint={t("plxTapToTweak")}
        accessibilityRole="button"
        accessibilityState={{ expanded }}
        onPress={onToggle}
        style={styles.row}
      >
        <StepLine editor={editor} note={note} step={step} />
        <Paragraph aria-hidden muted>
          {expanded ? "⌃" : "›"}
        </Paragraph>
      </Pressable>
      {expanded && (
        <View style={styles.tools}>
          <StepShifters editor={editor} step={step} />
          {step.id === "sound" && (
            <Chip disabled={editor.busy} height={32} label={`${t("soundSettingsTitle")} ›`} onPress={onOpenSound} />
          )}
          <Chip
            accessibilityLabel={t("planRemove", { value0: t(planStepLabel(step.id, editor.plan)) })}
            disabled={editor.busy}
            height={32}
            label={`✕ ${t("plxRemove")}`}
            onPress={remove}
            style={styles.remove}
            textStyle={styles.removeText}
          />
        </View>
      )}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    step: { paddingHorizontal: Spacing.two, borderRadius: 14 },
    expanded: { backgroundColor: palette.bg },
    row: { flexDirection: "row", alignItems: "center", gap: Spacing.two, minHeight: 44 },
    tools: { flexDirection: "row", flexWrap: "wrap", gap: Spacing.two, paddingBottom: Spacing.two },
    remove: { marginLeft: "auto", borderWidth: 1, borderColor: palette.error, backgroundColor: "transparent" },
    removeText: { color: palette.error },
  });
