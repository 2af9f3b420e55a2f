import { useI18n } from "@/i18n/language";
import { sameLifePlan } from "@/lib/life/lifePlan";
import type { LifePlanScreenState } from "@/lib/life/useLifePlanScreen";
import { useSendToRecipe } from "@/lib/life/useSendToRecipe";
import { SecondaryButton } from "@/ui/button";
import { DoneButton } from "@/ui/doneButton";

import { DoorCard } from "./doorCard";
import { LifePlanCard } from "./lifePlanCard";
import { PlanEditor } from "./planEditor";
import { PlanMessage } from "./planMessage";

/** The plan that the screen shows, or its editor, and what can be done with it. */
export function PlanBlock({ screen }: { screen: LifePlanScreenState }) {
  const { t } = useI18n();
  const sendToRecipe = useSendToRecipe();
  const { shown } = screen;
  if (!shown) return null;
  const { plan, suggestion, insights, bed, editorKey } = shown;
  return (
    <>
      {screen.editing ? (
        <PlanEditor
          key={editorKey}
          baseline={suggestion}
          bed={bed}
          onChange={screen.edit}
          onDone={screen.stopEditing}
          value={plan}
        />
      ) : (
        <>
          <LifePlanCard bed={bed} insights={insights} plan={plan} />
          <DoorCard
            badge={sameLifePlan(plan, suggestion) ? undefined : t("lpexAdjusted")}
            body={t("lpexAdjustHint")}
            onPress={screen.startEditing}
            title={`🛠 ${t("lpexAdjustTitle")}`}
          />
        </>
      )}
      <SecondaryButton label={`🌙 ${t("lifxAddToRecipe")}`} onPress={() => sendToRecipe(plan)} />
      <DoneButton disabled={screen.busy} label={`📌 ${t("lifxSaveMine")}`} onPress={screen.keep} />
      <PlanMessage message={screen.message} />
    </>
  );
}
