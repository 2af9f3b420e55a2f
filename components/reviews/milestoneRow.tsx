import { StyleSheet, Text, View } from "react-native";

import { useInsightText } from "@/lib/reviews/insightText";
import type { InsightText } from "@/lib/reviews/types";
import { useFormat } from "@/lib/reviews/useFormat";
import { line } from "@/lib/reviews/wording";
import type { YearMilestone } from "@/lib/reviews/yearlyReview";
import type { StackTone } from "@/ui/stackedCards";
import { Type } from "@/ui/type";

const MILESTONES: Record<YearMilestone["id"], InsightText> = {
  first: line("rvxMilestoneFirst"),
  score90: line("rvxMilestoneScore90"),
  streak7: line("rvxStreakNights", 7),
  streak30: line("rvxStreakNights", 30),
  nights50: line("rvxMilestoneNights", 50),
  nights100: line("rvxMilestoneNights", 100),
  nights200: line("rvxMilestoneNights", 200),
  nights300: line("rvxMilestoneNights", 300),
};

export function MilestoneRow({ milestone: { id, date }, palette }: { milestone: YearMilestone; palette: StackTone }) {
  const { day } = useFormat();
  const say = useInsightText();
  return (
    <View style={styles.row}>
      <View style={[styles.dot, { backgroundColor: palette.accent }]} />
      <Text style={[styles.date, { color: palette.muted }]}>{day(date)}</Text>
      <Text style={[styles.text, { color: palette.ink }]}>{say(MILESTONES[id])}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  date: { ...Type.microStrong, width: 60 },
  text: { ...Type.body, flex: 1 },
});
