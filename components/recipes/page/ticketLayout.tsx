import { StyleSheet, Text, View } from "react-native";

import { ShareInviteCard } from "@/components/social/shareInviteCard";
import { useI18n } from "@/i18n/language";
import { DEFAULT_BEDTIME } from "@/lib/plan/useBedtime";
import type { Recipe } from "@/lib/recipes/recipe";
import { recipeOutcome } from "@/lib/recipes/recipeLines";
import { recipeTitleText } from "@/lib/recipes/wording";
import { recipeMoment } from "@/lib/social/shareMoments";
import { Tag } from "@/ui/chip";
import { Heading, Note } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { RecipeSound } from "../recipeSound";
import { RecipeSteps } from "../recipeSteps";
import { TagChips } from "../tagChips";
import { AuthorLink } from "./authorLink";
import { FitCard } from "./fitCard";
import { AuthorsNote, Evidence, Hashtags, StatusLine } from "./recipeWords";
import { ToneCard } from "./toneCard";

export function TicketLayout({ recipe, bedtime }: { recipe: Recipe; bedtime: number | null }) {
  const i18n = useI18n();
  const { t, formatNumber } = i18n;
  const styles = useThemeStyles(createStyles);
  const { author, items, breathing, sound } = recipe;
  const title = recipeTitleText(recipe, t);
  return (
    <>
      <ToneCard tone="light">
        <View style={styles.row}>
          <AuthorLink author={author} />
          <View style={styles.head}>
            <Heading>{title}</Heading>
            <View style={styles.row}>
              <Text numberOfLines={1} style={styles.name}>
                {author.displayName}
              </Text>
              {recipe.generated && <Tag label={t("recipeBadgeAi")} />}
            </View>
            <Note>
              {t("recipeUsedSteps", {
                value0: formatNumber(recipe.adopters),
                value1: items.length,
                count: items.length,
              })}
            </Note>
          </View>
        </View>
        <TagChips tags={author.tags} />
        <Hashtags recipe={recipe} />
        <AuthorsNote recipe={recipe} />
        <View style={styles.rule}>
          <View style={styles.dashes} />
        </View>
        <RecipeSteps bedtime={bedtime ?? DEFAULT_BEDTIME} breathing={breathing} items={items} />
        <View style={styles.outcome}>
          <Text style={styles.result}>{recipeOutcome(i18n, recipe)}</Text>
          <Evidence recipe={recipe} />
          <Note style={Type.tiny}>{t("recipeOutcomeExplain")}</Note>
        </View>
        <StatusLine recipe={recipe} />
        <ShareInviteCard moment={recipeMoment(recipe)} />
      </ToneCard>
      {!recipe.mine && <FitCard bedtime={bedtime} recipe={recipe} tone="light" />}
      {sound && <RecipeSound label={title} mix={sound} />}
    </>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { flexDirection: "row", alignItems: "center", gap: 12 },
    head: { flex: 1, gap: 2 },
    name: { ...Type.captionStrong, flexShrink: 1, color: palette.text },
    // iOS dashes a border only when it goes all the way round; the rule shows that border's top.
    rule: { height: 1, overflow: "hidden", marginVertical: 2 },
    dashes: { height: 4, borderWidth: 1, borderStyle: "dashed", borderColor: palette.lavenderDeep },
    outcome: { gap: 6, padding: 14, borderRadius: 16, backgroundColor: palette.bg },
    result: { ...Type.bodyStrong, color: palette.text },
  });
