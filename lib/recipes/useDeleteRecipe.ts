import { useNavigation } from "expo-router";
import { useState } from "react";

import { useI18n } from "@/i18n/language";
import { useSignedIn, useSignedInCall } from "@/lib/account/useSignedIn";
import { isGone } from "@/lib/app/appError";
import { useAction } from "@/lib/app/useAction";
import { useTell } from "@/lib/app/useTell";
import { loadPlan } from "@/lib/plan/planStore";

import { deleteRecipe } from "./changes";
import { canEditRecipe, planUsesRecipe, recipeWriteError } from "./ownRecipes";
import type { Recipe } from "./recipe";
import { noteRemoved } from "./removedRecipes";

/** Asks, then deletes an own recipe; `deleting` is its id meanwhile. */
export function useDeleteRecipe() {
  const { t } = useI18n();
  const signedIn = useSignedIn();
  const call = useSignedInCall();
  const navigation = useNavigation();
  const { busy, run } = useAction();
  const tell = useTell();
  const [latest, setLatest] = useState<string | null>(null);

  const remove = (id: string) => {
    setLatest(id);
    return call((token) => deleteRecipe(token, id)).then(
      () => noteRemoved(id),
      (failure: unknown) => {
        if (isGone(failure)) noteRemoved(id);
        tell(t("myrxDeleteFailed"), t(recipeWriteError(failure, "myrxDeleteError")));
        throw failure;
      },
    );
  };

  const confirmDelete = async (recipe: Recipe, onDone?: () => void) => {
    if (!signedIn || busy || !canEditRecipe(recipe)) return;
    const plan = await loadPlan(signedIn.userId).catch(() => null);
    if (!navigation.isFocused()) return;
    const onPress = async () => {
      if (await run(() => remove(recipe.id), "myrxDeleteError")) onDone?.();
    };
    tell(t("myrxDeleteTitle"), t(planUsesRecipe(plan, recipe.id) ? "myrxDeleteBodyPlan" : "myrxDeleteBody"), [
      { text: t("myrxDelete"), style: "destructive", onPress },
      { text: t("cancel"), style: "cancel" },
    ]);
  };

  return { confirmDelete, deleting: busy ? latest : null };
}
