import { StyleSheet } from "react-native";
import { useI18n } from "@/i18n/language";
import { planStepLabel } from "@/lib/habits/habitLabels";
import { hasStep, type PlanItemId } from "@/lib/plan/bedtimePlan";
import { addableSteps, removableSteps } from "@/lib/plan/planEditing";
import { Chip, ChipRow } from "@/ui/chip";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { ChatChoices } from "./chatChoices";
import type { DockProps } from "./chatQuestion";

const MOVE_MIN = 30;

/** The changes that the chat offers to a plan that stands. */
export function ChatChanges({ chat, editor: { plan, recipe, busy } }: DockProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  if (chat.stage === "confirmFresh") {
    return (
      <ChatChoices
        first={{ label: t("plxKeepPlan"), onPress: chat.keepPlan }}
        second={{ label: t("plxFreshConfirm"), onPress: chat.confirmFresh }}
      />
    );
  }
  const chip = (label: string, onPress: () => void) => (
    <Chip key={label} disabled={busy} label={label} onPress={onPress} />
  );
  const name = (id: PlanItemId) => t(planStepLabel(id, plan));
  const removable = removableSteps(plan);
  if (chat.stage === "menu") {
    return (
      <ChipRow>
        {chip(t("planChatEarlier", { value0: MOVE_MIN }), () => chat.moveBedtime(-MOVE_MIN))}
        {chip(t("planChatLater", { value0: MOVE_MIN }), () => chat.moveBedtime(MOVE_MIN))}
        {chip(`+ ${t("plxAddStep")}`, chat.askAdd)}
        {removable.length > 0 && chip(`− ${t("plxRemoveStep")}`, chat.askRemove)}
        {chip(hasStep(plan, "sound") ? `🤫 ${t("plxSoundOff")}` : `🎧 ${t("plxSoundOn")}`, chat.switchSound)}
        {chip(`↺ ${t("planChatRestart")}`, chat.startOver)}
      </ChipRow>
    );
  }
  return (
    <ChipRow>
      {chat.stage === "add"
        ? addableSteps(plan).map((id) => chip(`+ ${name(id)}`, () => chat.add(id)))
        : removable.map((id) => chip(`✕ ${name(id)}${recipe?.steps.has(id) ? " 🧪" : ""}`, () => chat.remove(id)))}
      <Chip label={t("plxNever")} onPress={chat.neverMind} style={styles.quiet} textStyle={styles.quietText} />
    </ChipRow>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    quiet: { borderWidth: 1, borderColor: palette.lavenderDeep, backgroundColor: "transparent" },
    quietText: { color: palette.textMuted },
  });
