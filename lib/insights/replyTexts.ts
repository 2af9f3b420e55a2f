import type { TextKey, TranslationKey } from "@/i18n/translate";

import type { CostId } from "./fixCosts";
import type { FactId } from "./sleepFacts";
import type { ActionId } from "./typeInsight";
import { RECOMMENDED_HOURS } from "./youData";

export const FACT_TEXTS: Record<FactId, { headline?: TextKey; caption: TextKey }> = {
  fatLoss: { headline: "aiexBigLess", caption: "aiexFactFatLoss" },
  leanLoss: { headline: "aiexBigMore", caption: "aiexFactLeanLoss" },
  appetite: { headline: "aiexBigKcal", caption: "aiexFactAppetite" },
  protein: { headline: "aiexBigLess", caption: "aiexFactProtein" },
  cold: { headline: "aiexBigTimes", caption: "aiexFactCold" },
  looks: { headline: "aiexBigNights", caption: "aiexFactLooks" },
  skin: { headline: "aiexBigAboutMore", caption: "aiexFactSkin" },
  ageing: { headline: "aiexBigNights", caption: "aiexFactAgeing" },
  workdays: { headline: "aiexBigDays", caption: "aiexFactWorkdays" },
  economy: { headline: "aiexBigBillion", caption: "aiexFactEconomy" },
  caffeine: { headline: "aiexBigHourLess", caption: "aiexFactCaffeine" },
  apnea: { caption: "aiexFactApnea" },
};

export const COST_ITEMS: Record<CostId, { icon: string; label: TranslationKey }> = {
  trainer: { icon: "🏋️", label: "aiexCostTrainer" },
  mealPlan: { icon: "🥗", label: "aiexCostMealPlan" },
  protein: { icon: "🥛", label: "aiexCostProtein" },
  serum: { icon: "🧴", label: "aiexCostSerum" },
  aesthetic: { icon: "💉", label: "aiexCostAesthetic" },
  supplements: { icon: "💊", label: "aiexCostSupplements" },
  coldMeds: { icon: "🤧", label: "aiexCostColdMeds" },
  coffee: { icon: "☕", label: "aiexCostCoffee" },
  energyDrink: { icon: "🥤", label: "aiexCostEnergyDrink" },
  lateSnack: { icon: "🍜", label: "aiexCostLateSnack" },
};

export const TONIGHT_ACTIONS: Record<ActionId, { icon: string; text: TextKey; values: readonly number[] }> = {
  earlier: { icon: "⏰", text: "aiexDoEarlier", values: [30] },
  caffeine: { icon: "☕", text: "aiexDoCaffeine", values: [6] },
  phone: { icon: "📵", text: "aiexDoPhone", values: [30] },
  mirror: { icon: "🪞", text: "aiexDoMirror", values: [2, RECOMMENDED_HOURS] },
  target: { icon: "🎯", text: "aiexDoTarget", values: [RECOMMENDED_HOURS] },
  record: { icon: "🎙️", text: "aiexDoRecord", values: [] },
};

/** Fills a text's placeholders in order. */
export function inOrder(values: readonly (number | string)[]) {
  return Object.fromEntries(values.map((value, place) => [`value${place}`, value]));
}
