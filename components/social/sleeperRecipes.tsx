import { StyleSheet, Text, View } from "react-native";

import { RecipeCard } from "@/components/recipes/recipeCard";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { recipeRoute } from "@/lib/recipes/recipeRoutes";
import { recipeActivity } from "@/lib/social/recipeActivity";
import type { SocialProfile } from "@/lib/social/types";
import type { SleeperView } from "@/lib/social/useSleeper";
import { FitText } from "@/ui/fitText";
import { ThemeGlass } from "@/ui/glass";
import { LoadFailed } from "@/ui/loadState";
import { Note, Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { LiveComments } from "./liveComments";

const TILES = [
  ["count", "slpxRecipesCount"],
  ["adopters", "slpxRecipesUsing"],
  ["comments", "slpxRecipesComments"],
] as const;

export function SleeperRecipes({ data, recipes }: { data: SocialProfile; recipes: SleeperView["recipes"] }) {
  const { t, formatNumber } = useI18n();
  const styles = useThemeStyles(createStyles);
  if (!recipes.data && !recipes.error) return null;
  const { self, displayName } = data.profile;
  const activity = recipeActivity(data.recipes, recipes.data ?? [], t);
  const { count, helped } = activity;

  return (
    <ThemeGlass style={styles.card}>
      <Subheading>
        {self
          ? t("socialRecipesMine", { value0: count })
          : t("socialRecipesTitle", { value0: displayName, value1: count })}
      </Subheading>
      {count > 0 && (
        <View style={styles.tiles}>
          {TILES.map(([figure, label]) => (
            <View key={figure} style={styles.tile}>
              <Text style={styles.figure}>{formatNumber(activity[figure])}</Text>
              <FitText style={styles.label} text={t(label, { count: activity[figure] })} />
            </View>
          ))}
        </View>
      )}
      {helped > 0 && (
        <Text style={styles.helped}>{t("slpxRecipesHelped", { value0: formatNumber(helped), count: helped })}</Text>
      )}
      <LiveComments comments={activity.recent} />
      {!recipes.data && recipes.error && (
        <LoadFailed message={t(recipes.error)} onRetry={recipes.refresh} style={styles.failed} />
      )}
      {recipes.data?.length === 0 && <Note>{t("socialRecipesEmpty")}</Note>}
      {recipes.data?.map((recipe) => (
        <RecipeCard key={recipe.id} onOpen={() => open(recipeRoute(recipe.id))} recipe={recipe} wide />
      ))}
    </ThemeGlass>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { gap: 12 },
    tiles: { flexDirection: "row", gap: 8 },
    tile: { flex: 1, paddingHorizontal: 4, paddingVertical: 10, borderRadius: 14, backgroundColor: palette.bgSoft },
    figure: { ...Type.subheading, color: palette.text, textAlign: "center" },
    label: { ...Type.tiny, color: palette.textMuted, textAlign: "center" },
    helped: { ...Type.captionStrong, color: palette.success },
    failed: { paddingVertical: 4 },
  });
