import { StyleSheet, Text, View } from "react-native";
import { Easing } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { signed } from "@/lib/numbers/signed";
import { FEELINGS } from "@/lib/recipes/feelings";
import type { RecipeReport } from "@/lib/recipes/reports";
import type { RecipeTone } from "@/lib/recipes/useRecipePage";
import { reviewText } from "@/lib/recipes/wording";
import { BuddyImage } from "@/ui/brand";
import { type BubbleFlight, LiveStrip } from "@/ui/liveStrip";
import type { Palette } from "@/ui/theme";
import { useToneStyles } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LEVEL_COLORS } from "./levelColors";

const AREA = 136;
const FLIGHT: BubbleFlight = {
  area: AREA,
  everyMs: 1800,
  riseMs: 4680,
  easing: Easing.out(Easing.quad),
  lanes: [0, 26, 10],
  below: 20,
  travel: AREA - 24,
  fadeIn: 0.12,
  fadeOut: 0.28,
  startScale: 0.85,
};

type ReviewsLiveProps = { reports: readonly RecipeReport[]; total: number; tone: RecipeTone };

/** Replays what other people have said. */
export function ReviewsLive({ reports, total, tone }: ReviewsLiveProps) {
  const { t } = useI18n();
  const pool = reports.filter(({ status, mine }) => status === "published" && !mine);
  if (pool.length === 0) return null;
  const people = Math.max(total, pool.length);
  return (
    <LiveStrip
      bubbles={pool.map((report) => (
        <Bubble key={report.id} report={report} tone={tone} />
      ))}
      dot={LEVEL_COLORS[tone].high}
      flight={FLIGHT}
      heading={t("rcfxLiveReviews", { value0: people, count: people })}
    />
  );
}

function Bubble({ report, tone }: { report: RecipeReport; tone: RecipeTone }) {
  const { t } = useI18n();
  const styles = useToneStyles(tone, createStyles);
  const { author, nights, delta } = report;
  const feeling = report.feeling && FEELINGS[report.feeling];
  const said = reviewText(report, t) || (feeling ? t(feeling.label) : "");
  const gain =
    delta !== null && delta > 0 && t("rcfxReviewDelta", { value0: nights, value1: signed(delta), count: nights });
  return (
    <View style={styles.bubble}>
      <BuddyImage id={author?.buddyId ?? "rudu"} size={22} sticker />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.said}>{`${feeling?.emoji ?? "💬"} ${said}`}</Text>
        <Text numberOfLines={1} style={styles.by}>
          {[author?.displayName, gain].filter(Boolean).join(" · ")}
        </Text>
      </View>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    bubble: {
      flexDirection: "row",
      alignItems: "center",
      alignSelf: "flex-start",
      gap: 8,
      maxWidth: "92%",
      paddingHorizontal: 10,
      paddingVertical: 5,
      borderRadius: 16,
      borderBottomLeftRadius: 4,
      backgroundColor: palette.lavender,
    },
    words: { flexShrink: 1 },
    said: { ...Type.captionStrong, color: palette.text },
    by: { ...Type.tiny, color: palette.textMuted },
  });
