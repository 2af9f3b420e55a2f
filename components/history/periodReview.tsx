import { StyleSheet, Text, View } from "react-native";

import { MonthReviewCard, WeekReviewCard, YearReviewCard } from "@/components/reviews/reviewCards";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { Span } from "@/lib/reviews/periods";
import { useToday } from "@/lib/time/useToday";
import { Pressable } from "@/ui/pressable";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

const EXAMPLE_LABELS = { week: "reviewViewExample", month: "rvxViewMonthExample", year: "rvxViewYearExample" } as const;

function openExample(span: Span) {
  open(
    span === "week"
      ? "/weekly-review?example=1"
      : { pathname: "/review/[period]", params: { period: span, example: "1" } },
  );
}

/** The way to the review of this kind of period, and to an example of one. */
export function PeriodReview({ span, offset }: { span: Span; offset: number }) {
  const { t } = useI18n();
  const { accentInk } = useRevozTone("night");
  // The history moves on at midnight, and its cards with it.
  return (
    <View key={useToday()} style={styles.block}>
      {span === "week" && <WeekReviewCard />}
      {span === "month" && <MonthReviewCard offset={offset} />}
      {span === "year" && <YearReviewCard offset={offset} />}
      <Pressable
        accessibilityLabel={t(EXAMPLE_LABELS[span])}
        accessibilityRole="button"
        hitSlop={8}
        onPress={() => openExample(span)}
        style={({ pressed }) => [styles.link, pressed && styles.pressed]}
      >
        <Text style={[Type.captionStrong, { color: accentInk }]}>{t("rvxViewExample")} ›</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  link: { alignSelf: "center", padding: 6 },
  pressed: { opacity: 0.75 },
});
