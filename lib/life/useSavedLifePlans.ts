import { useEffect, useMemo } from "react";

import { useRecord } from "@/lib/account/useRecord";
import { loadPushPreferences } from "@/lib/push/pushPreferences";

import type { LifePlanKey } from "./lifePlan";
import { lifePlansStore } from "./lifeStores";
import { followBedtime, listLifePlans, removeLifePlan, type SavedLifePlan, upsertLifePlan } from "./savedLifePlans";

/** The saved plans in their order. Whenever a screen takes them up, they move to the bedtime that is set now. */
export function useSavedLifePlans() {
  const { status, value, update } = useRecord(lifePlansStore);
  const loaded = status !== "loading";

  useEffect(() => {
    if (!loaded) return undefined;
    let held = true;
    loadPushPreferences()
      .then(({ bedtimeMinutes }) => (held ? update((plans) => followBedtime(plans, bedtimeMinutes)) : undefined))
      .catch(() => undefined);
    return () => {
      held = false;
    };
  }, [loaded, update]);

  return {
    plans: useMemo(() => listLifePlans(value), [value]),
    loaded,
    save: (entry: SavedLifePlan, replace?: LifePlanKey) => update((plans) => upsertLifePlan(plans, entry, replace)),
    remove: (key: LifePlanKey) => update((plans) => removeLifePlan(plans, key)),
  };
}

/** The plan that shows by default. */
export function useSavedLifePlan() {
  const { plans, loaded, save } = useSavedLifePlans();
  return { saved: plans[0] ?? null, loaded, save };
}
