import { StyleSheet, Text, View } from "react-native";

import { ShareInviteCard } from "@/components/social/shareInviteCard";
import { useI18n } from "@/i18n/language";
import { signed } from "@/lib/numbers/signed";
import type { Recipe } from "@/lib/recipes/recipe";
import { recipeLength } from "@/lib/recipes/recipeLines";
import { recipeTitleText } from "@/lib/recipes/wording";
import { recipeMoment } from "@/lib/social/shareMoments";
import { Tag } from "@/ui/chip";
import { DiagonalGradient } from "@/ui/diagonalGradient";
import { Note, Title } from "@/ui/text";
import { NIGHT_PALETTE, RevozInk } from "@/ui/tones";
import { Type } from "@/ui/type";

import { TagChips } from "../tagChips";
import { AuthorLink } from "./authorLink";
import { AuthorsNote, Hashtags, StatusLine } from "./recipeWords";
import { Stat } from "./stat";

export function NightHero({ recipe }: { recipe: Recipe }) {
  const { t, formatNumber } = useI18n();
  const { author, avgDelta } = recipe;
  return (
    <DiagonalGradient colors={RevozInk.face} style={styles.hero}>
      <View style={styles.row}>
        {recipe.generated && <Tag label={t("recipeBadgeAi")} />}
        <Note numberOfLines={1} style={styles.length}>
          {recipeLength(t, recipe)}
        </Note>
      </View>
      <Title>{recipeTitleText(recipe, t)}</Title>
      <AuthorsNote recipe={recipe} />
      <Hashtags recipe={recipe} />
      <View style={styles.hairline} />
      <AuthorLink author={author}>
        <View style={styles.author}>
          <Text numberOfLines={1} style={styles.name}>
            {author.displayName}
          </Text>
          <Note>{t("rcfxCreator")}</Note>
        </View>
        <Text style={styles.chevron}>›</Text>
      </AuthorLink>
      <TagChips tags={author.tags} tone="night" />
      <View style={styles.row}>
        <Stat label={t("rcfxStatAdopters")} value={formatNumber(recipe.adopters)} />
        <Stat label={t("rcfxStatReports", { count: recipe.reports })} value={formatNumber(recipe.reports)} />
        {avgDelta === null ? (
          <Stat label={t("rcfxStatMeasuring")} value="—" />
        ) : (
          <Stat highlight={avgDelta > 0} label={t("rcfxStatDelta")} value={signed(avgDelta)} />
        )}
      </View>
      <StatusLine recipe={recipe} />
      <ShareInviteCard moment={recipeMoment(recipe)} />
    </DiagonalGradient>
  );
}

const styles = StyleSheet.create({
  hero: { gap: 12, padding: 18, borderRadius: 24, borderWidth: 1, borderColor: NIGHT_PALETTE.line },
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  length: { flex: 1, textAlign: "right" },
  hairline: { height: StyleSheet.hairlineWidth, backgroundColor: NIGHT_PALETTE.line },
  author: { flex: 1 },
  name: { ...Type.bodyStrong, color: NIGHT_PALETTE.text },
  chevron: { ...Type.heading, color: NIGHT_PALETTE.textMuted },
});
