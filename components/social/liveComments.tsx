import { StyleSheet, Text, View } from "react-native";
import { Easing } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { FEELINGS } from "@/lib/recipes/feelings";
import { reviewText } from "@/lib/recipes/wording";
import type { RecipeComment } from "@/lib/social/types";
import { type BubbleFlight, LiveStrip } from "@/ui/liveStrip";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const AREA = 150;
const LIVE_GREEN = "#2E9E6B";
const FLIGHT: BubbleFlight = {
  area: AREA,
  everyMs: 2000,
  riseMs: 5200,
  easing: Easing.linear,
  lanes: [0, 22, 8],
  below: 24,
  travel: AREA - 20,
  fadeIn: 0.15,
  fadeOut: 0.3,
  startScale: 1,
};

export function LiveComments({ comments }: { comments: readonly RecipeComment[] }) {
  const { t } = useI18n();
  if (comments.length === 0) return null;
  const bubbles = comments.map((comment) => <Bubble key={comment.id} comment={comment} />);
  return <LiveStrip bubbles={bubbles} dot={LIVE_GREEN} flight={FLIGHT} heading={t("slpxLiveComments")} />;
}

function Bubble({ comment }: { comment: RecipeComment }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const feeling = comment.feeling && FEELINGS[comment.feeling];
  const text = reviewText(comment, t) || (feeling ? t(feeling.label) : "");
  return (
    <View style={styles.bubble}>
      <Text numberOfLines={1} style={styles.said}>{`${feeling?.emoji ?? "💬"} ${text}`}</Text>
      <Text numberOfLines={1} style={styles.by}>{`${comment.author.displayName} · ${comment.recipeTitle}`}</Text>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    bubble: {
      alignSelf: "flex-start",
      maxWidth: "100%",
      paddingHorizontal: 12,
      paddingVertical: 5,
      borderRadius: 16,
      borderBottomLeftRadius: 4,
      backgroundColor: palette.lavender,
    },
    said: { ...Type.captionStrong, color: palette.text },
    by: { ...Type.tiny, color: palette.textMuted },
  });
