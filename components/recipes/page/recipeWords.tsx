import { Text } from "react-native";

import { useI18n } from "@/i18n/language";
import { evidenceLines, hashtags } from "@/lib/recipes/pageLines";
import type { Recipe } from "@/lib/recipes/recipe";
import { recipeNoteText } from "@/lib/recipes/wording";
import { ErrorText, Note, Paragraph } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

// The lines that both layouts show; each draws nothing when it has nothing to say.

type Props = { recipe: Recipe };

export function AuthorsNote({ recipe }: Props) {
  const note = recipeNoteText(recipe, useI18n().t);
  return note ? <Paragraph muted>{note}</Paragraph> : null;
}

export function Hashtags({ recipe }: Props) {
  const { brand } = usePalette();
  const tags = hashtags(useI18n().t, recipe);
  return tags ? <Text style={[Type.captionStrong, { color: brand }]}>{tags}</Text> : null;
}

export function Evidence({ recipe }: Props) {
  return evidenceLines(useI18n().t, recipe).map((line) => <Note key={line}>{line}</Note>);
}

export function StatusLine({ recipe: { status } }: Props) {
  const { t } = useI18n();
  if (status !== "pending" && status !== "rejected") return null;
  return <ErrorText lasting>{t(status === "pending" ? "recipeStatusPending" : "recipeStatusRejected")}</ErrorText>;
}
