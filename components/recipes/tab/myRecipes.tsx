import { StyleSheet, View } from "react-native";
import Animated, { FadeOut, LinearTransition } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { open } from "@/lib/app/navigation";
import { mineState } from "@/lib/recipes/cardRules";
import type { Recipe } from "@/lib/recipes/recipe";
import { editRecipe, recipeRoute } from "@/lib/recipes/recipeRoutes";
import { useDeleteRecipe } from "@/lib/recipes/useDeleteRecipe";
import { useMyRecipes } from "@/lib/recipes/useRecipes";
import { recipeTitleText } from "@/lib/recipes/wording";
import { useReducedMotion } from "@/ui/animate";
import { IconKey } from "@/ui/iconKey";
import { Subheading } from "@/ui/text";
import { Spacing } from "@/ui/theme";

import { RecipeCard } from "../recipeCard";
import { RecipeStatePanel, SignInPanel } from "../statePanel";
import { Pane } from "./pane";
import { grid } from "./recipeGrid";

export function MyRecipes() {
  const { t } = useI18n();
  const signedIn = useSignedIn() !== null;
  const list = useMyRecipes();
  const { confirmDelete, deleting } = useDeleteRecipe();
  const { recipes, loading, error } = list;
  const state = mineState({ signedIn, loading, error: error !== null, count: recipes.length });
  const create = { label: t("myrxCreateFirst"), onPress: () => open("/recipe-editor") };
  return (
    <Pane
      empty={
        <RecipeStatePanel action={create} body={t("myrxEmptyBody")} icon="experiment" title={t("myrxEmptyTitle")} />
      }
      guest={<SignInPanel body={t("myrxGuestBody")} icon="lock" title={t("myrxGuestTitle")} />}
      head={state.body === "list" && <Subheading>{t("myrxCount", { value0: recipes.length })}</Subheading>}
      list={list}
      loadingLabel={t("myrxLoading")}
      state={state}
      takenHeight={260}
    >
      <View aria-label={t("myrxMine")} role="group" style={grid.rows}>
        {recipes.map((recipe) => (
          <Cell key={recipe.id} busy={deleting === recipe.id} onDelete={() => confirmDelete(recipe)} recipe={recipe} />
        ))}
      </View>
    </Pane>
  );
}

function Cell({ recipe, busy, onDelete }: { recipe: Recipe; busy: boolean; onDelete: () => void }) {
  const { t } = useI18n();
  const motion = useReducedMotion() ? {} : { exiting: FadeOut.duration(180), layout: LinearTransition.duration(220) };
  const title = recipeTitleText(recipe, t);
  return (
    <Animated.View {...motion} style={grid.cell}>
      <RecipeCard fill onOpen={() => open(recipeRoute(recipe.id))} recipe={recipe} wide />
      <View style={styles.keys}>
        <IconKey
          accessibilityLabel={`${t("myrxEdit")}: ${title}`}
          disabled={busy}
          glyph="edit"
          onPress={() => editRecipe(recipe)}
          size="compact"
        />
        <IconKey
          accessibilityLabel={`${t("myrxDelete")}: ${title}`}
          accessibilityState={{ busy, disabled: busy }}
          disabled={busy}
          glyph="trash"
          onPress={onDelete}
          size="compact"
        />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  keys: { flexDirection: "row", justifyContent: "flex-end", gap: Spacing.two, marginTop: Spacing.two },
});
