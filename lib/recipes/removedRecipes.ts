import { useSyncExternalStore } from "react";

import { createObservable } from "@/lib/store/observable";

import type { Recipe } from "./recipe";

/** What the user has deleted since the app started; lists that were loaded before still hold it. */
const removalStore = createObservable<{ ids: ReadonlySet<string> }>({ ids: new Set() });

export function noteRemoved(id: string): void {
  const { ids } = removalStore.getSnapshot();
  if (!ids.has(id)) removalStore.publish({ ids: new Set([...ids, id]) });
}

export function useRemovedRecipes(): ReadonlySet<string> {
  return useSyncExternalStore(removalStore.subscribe, removalStore.getSnapshot).ids;
}

/** The very same list when it holds none of them. */
export function withoutRecipes(recipes: readonly Recipe[], removed: ReadonlySet<string>): readonly Recipe[] {
  const left = recipes.filter(({ id }) => !removed.has(id));
  return left.length === recipes.length ? recipes : left;
}
