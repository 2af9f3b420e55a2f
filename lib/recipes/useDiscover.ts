import { useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";

import type { RecipeSort } from "./api";
import type { RecipeCategory } from "./categories";
import { orderByFit } from "./fit";
import { useFitProfile } from "./useFitProfile";
import { useRecipes } from "./useRecipes";

/** "fit" is worked out on the device, from the most tried. */
export type DiscoverSort = RecipeSort | "fit";

export function useDiscover() {
  const [sort, setSort] = useState<DiscoverSort>("popular");
  const [category, setCategory] = useState<RecipeCategory>("sleep");
  const signedIn = useSignedIn() !== null;
  const profile = useFitProfile();
  const loaded = useRecipes(sort === "fit" ? "popular" : sort, signedIn, category);
  const list = sort === "fit" ? { ...loaded, recipes: orderByFit(loaded.recipes, profile) } : loaded;
  return { list, signedIn, sort, setSort, category, setCategory };
}
