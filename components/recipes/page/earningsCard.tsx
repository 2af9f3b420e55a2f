import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { Recipe } from "@/lib/recipes/recipe";
import type { RecipeTone } from "@/lib/recipes/useRecipePage";
import { Note, Subheading } from "@/ui/text";

import { Stat } from "./stat";
import { ToneCard } from "./toneCard";

export function EarningsCard({ earned, tone }: { earned: NonNullable<Recipe["earned"]>; tone: RecipeTone }) {
  const { t, formatNumber } = useI18n();
  return (
    <ToneCard tone={tone}>
      <Subheading>{t("recipeEarnedTitle", { value0: formatNumber(earned.tips + earned.rewards) })}</Subheading>
      <View style={styles.figures}>
        <Stat label={t("recipeEarnedTips")} value={formatNumber(earned.tips)} />
        <Stat label={t("recipeEarnedRewards")} value={formatNumber(earned.rewards)} />
      </View>
      <Note>{t("recipeEarnedHow")}</Note>
    </ToneCard>
  );
}

const styles = StyleSheet.create({ figures: { flexDirection: "row" } });
