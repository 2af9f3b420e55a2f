import { Fragment } from "react";
import { StyleSheet, Text, View } from "react-native";

import { RecipeCard } from "@/components/recipes/recipeCard";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { Recipe } from "@/lib/recipes/recipe";
import { recipeRoute } from "@/lib/recipes/recipeRoutes";
import { useRecipesById } from "@/lib/recipes/useRecipesById";
import type { SleeperMethodsData } from "@/lib/social/types";
import { Button } from "@/ui/button";
import { Tag } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { Note, Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type SleeperMethodsProps = { methods: SleeperMethodsData; name: string; self: boolean; token?: string };

export function SleeperMethods({ methods: { using, worked }, name, self, token }: SleeperMethodsProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const ids = (using ? [using, ...worked] : worked).map(({ recipeId }) => recipeId);
  const recipes = useRecipesById(ids, token);
  const used = using && recipes.get(using.recipeId);
  const helped = worked.flatMap((entry) => {
    const recipe = recipes.get(entry.recipeId);
    return recipe ? [{ ...entry, recipe }] : [];
  });
  const toTry = helped[0]?.recipe ?? used;
  // A recipe that is loading, or that can't be loaded, is no sign that there is none.
  if (!toTry && (!self || ids.length > 0)) return null;

  const cardOf = (recipe: Recipe) => <RecipeCard onOpen={() => open(recipeRoute(recipe.id))} recipe={recipe} wide />;
  return (
    <ThemeGlass style={styles.card}>
      <Subheading numberOfLines={2}>{self ? t("slpxMethodsMine") : t("slpxMethodsTitle", { value0: name })}</Subheading>
      <Note>{t(toTry ? "slpxMethodsNote" : "slpxMethodsEmptyMine")}</Note>
      {used && (
        <>
          <View style={styles.line}>
            <Text style={styles.label}>{t("slpxMethodsUsing")}</Text>
            {using.testing && <Tag label={t("slpxMethodsTesting")} />}
          </View>
          {cardOf(used)}
        </>
      )}
      {helped.length > 0 && <Text style={styles.label}>{t("slpxMethodsWorked")}</Text>}
      {helped.map(({ recipe, delta, source }) => (
        <Fragment key={`${source}:${recipe.id}`}>
          <Text style={styles.gain}>
            {t(source === "trial" ? "slpxMethodsTrialGain" : "slpxMethodsAdoptGain", {
              value0: delta,
              count: Math.abs(delta),
            })}
          </Text>
          {cardOf(recipe)}
        </Fragment>
      ))}
      {toTry && !self && <Button label={t("slpxMethodsTry")} onPress={() => open(recipeRoute(toTry.id, true))} />}
    </ThemeGlass>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { gap: 10 },
    line: { flexDirection: "row", alignItems: "center", gap: 8 },
    label: { ...Type.bodyStrong, color: palette.text },
    gain: { ...Type.captionStrong, color: palette.success },
  });
