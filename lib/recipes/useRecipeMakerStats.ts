import { useMemo } from "react";

import { useProfile } from "@/lib/account/profile";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { useRemoteResource } from "@/lib/app/remoteResource";
import { useApp } from "@/lib/night/app";

import { fetchRecipes } from "./api";
import { makerStats, type RecipeMaker, type RecipeMakerStats } from "./makerStats";

export function useRecipeMakerStats(): RecipeMakerStats {
  const userId = useSignedIn()?.userId;
  const { nights } = useApp();
  const { data } = useRemoteResource({
    key: `makerRecipes:${userId}`,
    fetch: (token, signal) => fetchRecipes(token, "new", signal, userId),
    keepSession: true,
  });
  return useMemo(() => makerStats(data, nights), [data, nights]);
}

/** The user as the maker of a recipe. */
export function useRecipeMaker(): RecipeMaker {
  const stats = useRecipeMakerStats();
  const { buddyId } = useApp();
  const { profile } = useProfile();
  return { stats, maker: profile?.nickname?.trim() || profile?.displayName?.trim() || null, buddyId };
}
