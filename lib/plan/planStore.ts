import { createListeners } from "@/lib/store/observable";
import { createRecordStore } from "@/lib/store/recordStore";

import type { BedtimePlan } from "./bedtimePlan";
import { parsePlan } from "./storedPlan";

export const BEDTIME_PLAN_KEY = "zevivu.bedtime.plan.v1";

/** Nothing usable stored is no plan, which is a value of its own: the next save may take its place. */
export type SavedPlan = { plan: BedtimePlan | null };

export const planStore = createRecordStore<SavedPlan>({
  key: BEDTIME_PLAN_KEY,
  parse: (text) => ({ plan: parsePlan(text) }),
  empty: { plan: null },
  showOnceSaved: true,
  stringify: ({ plan }) => JSON.stringify(plan),
});

const listeners = createListeners();

export async function loadPlan(identity: string): Promise<BedtimePlan | null> {
  return (await planStore.load(identity)).plan;
}

export async function savePlan(identity: string, plan: BedtimePlan): Promise<void> {
  await planStore.update(identity, () => ({ plan }));
  listeners.notify();
}

/** Calls back on every saved plan, of any user; returns the unsubscribe function. */
export const subscribePlanChanges = listeners.subscribe;
