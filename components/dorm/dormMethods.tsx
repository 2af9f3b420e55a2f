/*
 * Shows a dorm's sleep methods as a card, with the roommate, the recipe and a button to try it for
 * each. The methods are fetched by dorm id, their recipe ids are then looked up, and the two
 * results are joined before anything is drawn. Tapping the roommate opens that sleeper, while the
 * recipe card and the button lead to the recipe's route.
 */
import { Text, View } from "react-native";

import { RecipeCard } from "@/components/recipes/recipeCard";
import { useI18n } from "@/i18n/language";
import { useSignedIn } from "@/lib/account/useSignedIn";
import { open } from "@/lib/app/navigation";
import { openSleeper } from "@/lib/social/openSleeper";
import { memberOf } from "@/lib/dorm/rules";
import type { Dorm, DormMember, DormMethod } from "@/lib/dorm/types";
import { useDormMethods } from "@/lib/dorm/useDorm";
import { gainText } from "@/lib/dorm/wording";
import type { Recipe } from "@/lib/recipes/recipe";
import { recipeRoute } from "@/lib/recipes/recipeRoutes";
import { useRecipesById } from "@/lib/recipes/useRecipesById";
import { Button } from "@/ui/button";
import { Pressable } from "@/ui/pressable";
import { usePalette } from "@/ui/theme";

import { DormAvatar, DormCard, DormHeading } from "./dormKit";
import { useRowStyles } from "./rowStyles";

/** The recipes that roommates use or have tested; nothing while there is none to show. */
export function DormMethods({ dorm }: { dorm: Dorm }) {
  const { t } = useI18n();
  const methods = useDormMethods(dorm.id).data ?? [];
  // Runs on every render, even with an empty id list, because hooks must be called in the same
  // order each time; the early return has to stay below it.
  const recipes = useRecipesById(
    methods.map(({ recipeId }) => recipeId),
    useSignedIn()?.token,
  );
  // Drops a method whose recipe isn't in the map and narrows the type in the same step: three
  // methods with one recipe not found give two items. A missing member doesn't drop the item.
  const items = methods.flatMap((method) => {
    const [recipe, member] = [recipes.get(method.recipeId), memberOf(dorm, method.memberId)];
    return recipe ? [{ method, recipe, member }] : [];
  });
  // Also covers the time before the methods arrive, as they count as an empty list until then.
  if (items.length === 0) return null;
  return (
    <DormCard>
      <DormHeading meta={t("dmxMethodsMeta")} title={t("dmxMethodsTitle")} />
      {items.map((item) => (
        <MethodItem key={`${item.method.memberId}:${item.recipe.id}`} {...item} />
      ))}
    </DormCard>
  );
}

/**
 * The name comes from the method and not from the member, so the row still reads properly when the
 * member is undefined and the avatar falls back. The gain turns to the success colour for any
 * delta other than null, which includes 0.
 */
function MethodItem({ method, recipe, member }: { method: DormMethod; recipe: Recipe; member?: DormMember }) {
  const i18n = useI18n();
  const { t } = i18n;
  const rows = useRowStyles();
  const { success } = usePalette();
  return (
    <View style={rows.item}>
      <Pressable
        accessibilityLabel={`${method.name}, ${t("socialView")}`}
        accessibilityRole="button"
        hitSlop={8}
        onPress={() => openSleeper(method.memberId)}
        style={rows.row}
      >
        <DormAvatar member={member} size={28} />
        <Text numberOfLines={1} style={[rows.strong, rows.grow]}>
          {method.name}
        </Text>
        <Text style={[rows.small, method.delta !== null && { color: success }]}>{gainText(i18n, method)}</Text>
      </Pressable>
      <RecipeCard onOpen={() => open(recipeRoute(recipe.id))} recipe={recipe} wide />
      <Button
        label={t("dmxMethodsTry")}
        onPress={() => open(recipeRoute(recipe.id, true))}
        size="compact"
        variant="secondary"
      />
    </View>
  );
}
