import type { SleepSummary } from "@/lib/night/types";

import { type CostId, type CostLine, costLine, currencyFor, formatMoney } from "./fixCosts";
import { type FactId, FACTS, type SleepFact } from "./sleepFacts";
import { type YouData, youData } from "./youData";

export type ActionId = "earlier" | "caffeine" | "phone" | "mirror" | "target" | "record";

const INSIGHT_TYPES = {
  fat: { facts: ["fatLoss", "appetite"], costs: ["trainer", "mealPlan"], actions: ["earlier", "caffeine"] },
  muscle: { facts: ["protein", "leanLoss"], costs: ["protein", "trainer"], actions: ["target", "earlier"] },
  beauty: { facts: ["looks", "skin", "ageing"], costs: ["serum", "aesthetic"], actions: ["earlier", "mirror"] },
  immune: { facts: ["cold"], costs: ["supplements", "coldMeds"], actions: ["target", "earlier"] },
  work: { facts: ["workdays", "caffeine"], costs: ["coffee", "energyDrink"], actions: ["caffeine", "earlier"] },
  money: { facts: ["economy", "appetite"], costs: ["coffee", "lateSnack"], actions: ["earlier", "phone"] },
  sleep: { facts: ["apnea", "caffeine"], costs: [], actions: ["caffeine", "record"] },
} satisfies Record<string, { facts: FactId[]; costs: CostId[]; actions: ActionId[] }>;

export type InsightType = keyof typeof INSIGHT_TYPES;

export type TypeInsight = {
  type: InsightType;
  you: YouData;
  facts: SleepFact[];
  costs: CostLine[];
  /** What sleep costs. */
  free: string;
  actions: readonly ActionId[];
};

/** Japanese, Korean and Chinese count in hundreds of millions where English counts in billions. */
const ECONOMY_HUNDRED_MILLIONS = 4110;

/** The chat's answer to a topic: the user's own figures, the research, and prices in the language's currency. */
export function typeInsight(
  type: InsightType,
  nights: readonly SleepSummary[],
  locale: string,
  now = Date.now(),
): TypeInsight {
  const { facts, costs, actions } = INSIGHT_TYPES[type];
  const currency = currencyFor(locale);
  const fact = (id: FactId): SleepFact => ({
    id,
    ...FACTS[id],
    ...(id === "economy" && currency !== "USD" && { big: [ECONOMY_HUNDRED_MILLIONS] }),
  });
  return {
    type,
    you: youData(nights, now),
    facts: facts.map(fact),
    costs: costs.map((id) => costLine(id, currency)),
    free: formatMoney(currency, 0),
    actions,
  };
}
