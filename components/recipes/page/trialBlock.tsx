import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import {
  EXPERIMENT_NIGHTS,
  experimentProgress,
  lastRecipeTrial,
  type RecipeTrialResult,
  stopRecipeTrial,
} from "@/lib/habits/experiments";
import { useLastMorning } from "@/lib/habits/lastMorning";
import { useExperiments } from "@/lib/habits/useExperiments";
import { useApp } from "@/lib/night/app";
import { signed } from "@/lib/numbers/signed";
import type { Recipe } from "@/lib/recipes/recipe";
import { Button } from "@/ui/button";
import { Note } from "@/ui/text";

import { OutcomeLine } from "./outcomeLine";

/** The test of a recipe while it runs, with the way to end it; also for a recipe that can't be shown. */
export function RunningTest({ recipeId }: { recipeId: string }) {
  const { t } = useI18n();
  const { log, update } = useExperiments();
  const { mainNights: nights } = useApp();
  const morning = useLastMorning();
  if (log?.trial?.recipeId !== recipeId) return null;
  const night = Math.max(1, experimentProgress(log.trial, nights, morning).night);
  return (
    <View>
      <OutcomeLine text={t("recipeTrialRunning", { value0: night, value1: EXPERIMENT_NIGHTS })} />
      <Button label={t("recipeTrialStop")} onPress={() => update(stopRecipeTrial)} variant="text" />
    </View>
  );
}

type TrialBlockProps = { recipe: Recipe; disabled: boolean; onStart: () => void };

/** The seven-night test of a recipe: the offer, how far it has come, or how it went. */
export function TrialBlock({ recipe, disabled, onStart }: TrialBlockProps) {
  const { t } = useI18n();
  const { log } = useExperiments();
  if (!log) return null;
  if (log.trial?.recipeId === recipe.id) return <RunningTest recipeId={recipe.id} />;

  const last = lastRecipeTrial(log, recipe.id);
  const resultText = ({ delta, adhered }: RecipeTrialResult) =>
    delta === null
      ? t("recipeTrialNoResult", { value0: adhered, count: adhered })
      : t("recipeTrialResult", { value0: signed(delta), value1: adhered, count: adhered });
  return (
    <>
      {recipe.status === "published" && (
        <View>
          <Button disabled={disabled} label={`🧪 ${t("recipeTrialStart")}`} onPress={onStart} variant="text" />
          <Note style={styles.centred}>{t("recipeTrialHint")}</Note>
        </View>
      )}
      {last && <OutcomeLine text={resultText(last)} />}
      {last && !recipe.mine && <Note style={styles.centred}>{`✍️ ${t("recipeTrialReviewNudge")}`}</Note>}
    </>
  );
}

const styles = StyleSheet.create({ centred: { textAlign: "center" } });
