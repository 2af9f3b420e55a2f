import { LifePlanView } from "@/components/life/lifePlanView";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { type LifePlan, lifePlanKey } from "@/lib/life/lifePlan";
import { DEFAULT_BEDTIME } from "@/lib/plan/useBedtime";
import { lifeGoalText } from "@/lib/recipes/pageLines";
import type { Recipe } from "@/lib/recipes/recipe";
import { recipeMinutes, recipeOutcome } from "@/lib/recipes/recipeLines";
import { recipeTitleText } from "@/lib/recipes/wording";
import { Button } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { Note } from "@/ui/text";
import { HomeRevoz, RevozInk } from "@/ui/tones";

import { RecipeSteps } from "../recipeSteps";
import { FitCard } from "./fitCard";
import { NightHero } from "./nightHero";
import { NightSection } from "./nightSection";
import { NightSound } from "./nightSound";
import { Evidence } from "./recipeWords";

export function NightLayout({ recipe, life, bedtime }: { recipe: Recipe; life: LifePlan; bedtime: number | null }) {
  const i18n = useI18n();
  const { t } = i18n;
  const { items, breathing, sound, mine } = recipe;
  return (
    <>
      <NightHero recipe={recipe} />
      <NightSection
        right={<Note>{t("recipeMinutes", { value0: recipeMinutes(recipe) })}</Note>}
        title={`🌙 ${t("rcfxStepsTitle")}`}
      >
        <RecipeSteps bedtime={bedtime ?? DEFAULT_BEDTIME} breathing={breathing} items={items} night />
        <Note>{recipeOutcome(i18n, recipe)}</Note>
        <Evidence recipe={recipe} />
      </NightSection>
      <NightSection
        featured
        right={<Tag fill={HomeRevoz.soft} ink={RevozInk.gold} label={lifeGoalText(t, life)} />}
        title={`🗓️ ${t("rlfxWhyTitle")}`}
      >
        <Note>{t("rlfxWhySub")}</Note>
        <LifePlanView plan={life} />
        {!mine && (
          <Button
            fill={RevozInk.gold}
            ink={RevozInk.onGold}
            label={`✨ ${t("rlfxCopyCta")}`}
            onPress={() => open({ pathname: "/life-plan", params: { goal: lifePlanKey(life) } })}
            size="compact"
          />
        )}
      </NightSection>
      {!mine && <FitCard bedtime={bedtime} recipe={recipe} tone="night" />}
      {sound && <NightSound label={recipeTitleText(recipe, t)} mix={sound} />}
    </>
  );
}
