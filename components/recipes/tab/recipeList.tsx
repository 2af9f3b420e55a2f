import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { LIFE_SLEEP_COPY } from "@/lib/life/lifeCopy";
import { discoverState } from "@/lib/recipes/cardRules";
import { recipeRoute } from "@/lib/recipes/recipeRoutes";
import { useDiscover } from "@/lib/recipes/useDiscover";
import { Spacing } from "@/ui/theme";

import { FadingIn } from "../fadingIn";
import { RecipeCard } from "../recipeCard";
import { RecipeStatePanel, SignInPanel } from "../statePanel";
import { CategoryChips } from "./categoryChips";
import { GoalCard } from "./goalCard";
import { Pane } from "./pane";
import { grid } from "./recipeGrid";
import { SortMenu } from "./sortMenu";

export function RecipeList() {
  const { t } = useI18n();
  const { list, signedIn, sort, setSort, category, setCategory } = useDiscover();
  const { recipes, loading, error } = list;
  const none =
    category === "sleep" ? t("recipeEmpty") : t("lsgxRecipeEmpty", { value0: t(LIFE_SLEEP_COPY[category].label) });
  const head = (
    <>
      <View style={styles.filters}>
        <CategoryChips category={category} onChange={setCategory} />
        <SortMenu onChange={setSort} sort={sort} />
      </View>
      {category !== "sleep" && <GoalCard goal={category} />}
    </>
  );
  return (
    <Pane
      empty={<RecipeStatePanel body={none} icon="experiment" />}
      guest={<SignInPanel body={t("recipeSignInToBrowse")} icon="crowd" />}
      head={head}
      list={list}
      loadingLabel={t("rcp2Loading")}
      state={discoverState({ signedIn, loading, error: error !== null, count: recipes.length })}
      takenHeight={300}
    >
      <FadingIn key={`${category}:${sort}`} aria-label={t("recipeTab")} duration={200} role="group" style={grid.rows}>
        {recipes.map((recipe) => (
          <RecipeCard key={recipe.id} onOpen={() => open(recipeRoute(recipe.id))} recipe={recipe} />
        ))}
      </FadingIn>
    </Pane>
  );
}

const styles = StyleSheet.create({ filters: { flexDirection: "row", alignItems: "center", gap: Spacing.two } });
