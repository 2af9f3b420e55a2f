import type { I18n } from "@/i18n/language";
import type { Experiments } from "@/lib/habits/experiments";
import { EXPERIMENT_LABELS } from "@/lib/habits/habitLabels";
import { showDialog } from "@/ui/dialogQueue";

/** It only asks: the test is to be ended once the change that it makes way for has worked. */
export function askToEndRunning(t: I18n["t"], { trial, active }: Experiments, goOn: () => unknown): void {
  const title = trial?.title ?? (active ? t(EXPERIMENT_LABELS[active.id].title) : "");
  showDialog(t("expEndTitle"), t("expEndBody", { value0: title }), [
    { text: t("expEndOk"), onPress: goOn },
    { text: t("cancel"), style: "cancel" },
  ]);
}

export function askToReplacePlan(t: I18n["t"], steps: number, goOn: () => unknown): void {
  showDialog(t("recipeAdoptConfirmTitle"), t("recipeAdoptConfirmBody", { value0: steps, count: steps }), [
    { text: t("recipeAdoptConfirmOk"), onPress: goOn },
    { text: t("cancel"), style: "cancel" },
  ]);
}
