import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { HABIT_TILE } from "@/lib/insights/population";
import { crowdReason } from "@/lib/recipes/suggestions";
import { useRecipeSuggestions } from "@/lib/recipes/useRecipeSuggestions";
import { recipeTitleText } from "@/lib/recipes/wording";
import { Button } from "@/ui/button";
import { Pressable } from "@/ui/pressable";
import { Note, Subheading } from "@/ui/text";
import { Spacing } from "@/ui/theme";
import { DayColor } from "@/ui/tones";
import { ButtonMetrics, Type } from "@/ui/type";

import { RecipeCard } from "./recipeCard";

type RecipeSuggestionsProps = { compact?: boolean; onOpen: (id: string, withTest: boolean) => void };

/** Offers the picks; nothing at all while there is none. */
export function RecipeSuggestions({ compact = false, onOpen }: RecipeSuggestionsProps) {
  const { t } = useI18n();
  const { picks, findings } = useRecipeSuggestions(compact ? 1 : 2);
  const [best] = picks;
  if (!best) return null;

  if (compact) {
    return (
      <Pressable
        accessibilityRole="button"
        onPress={() => onOpen(best.id, true)}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <Text numberOfLines={2} style={styles.offer}>
          {`🧪 ${t("recipeSuggestTonight", { value0: recipeTitleText(best, t) })}`}
        </Text>
        <Text aria-hidden style={styles.chevron}>
          ›
        </Text>
      </Pressable>
    );
  }

  return (
    <View style={styles.column}>
      <Subheading>{`🧪 ${t("recipeSuggestTitle")}`}</Subheading>
      <Note>{t("recipeSuggestHint")}</Note>
      {picks.map((recipe) => {
        const crowd = crowdReason(recipe, findings);
        const tile = crowd && HABIT_TILE[crowd.habit];
        return (
          <View key={recipe.id} style={styles.column}>
            <RecipeCard onOpen={() => onOpen(recipe.id, false)} recipe={recipe} wide />
            {tile && (
              <Note>{`${tile.emoji} ${t("recipeSuggestCrowd", { value0: t(tile.label), value1: crowd.delta })}`}</Note>
            )}
            <Button label={`${t("recipeTrialStart")} ›`} onPress={() => onOpen(recipe.id, true)} variant="text" />
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: Spacing.two },
  // The compact row stands on the night summary, which is a morning in either appearance.
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: Spacing.two,
    minHeight: ButtonMetrics.touchTarget,
    paddingHorizontal: Spacing.three,
    paddingVertical: Spacing.two,
    borderRadius: 18,
    backgroundColor: DayColor.card,
  },
  pressed: { opacity: 0.7 },
  offer: { ...Type.captionStrong, flex: 1, color: DayColor.brand },
  chevron: { ...Type.subheading, color: DayColor.brand },
});
