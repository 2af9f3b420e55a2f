import { StyleSheet, Text, View } from "react-native";

import { present } from "@/lib/numbers/averages";
import { useInsightText } from "@/lib/reviews/insightText";
import { useFormat } from "@/lib/reviews/useFormat";
import type { InsightCause } from "@/lib/reviews/weekCauses";
import { CardCopy } from "@/ui/charts/cardCopy";
import { spokenAs } from "@/ui/spoken";
import type { StackTone } from "@/ui/stackedCards";
import { Type } from "@/ui/type";

const SOURCES = {
  night: { mark: "🌙", name: "hpxWiFromNight" },
  checkin: { mark: "📝", name: "hpxWiFromCheckIn" },
  caffeine: { mark: "☕", name: "hpxWiFromCaffeine" },
} as const;

/** What a cause did, and the nights or mornings that show it. */
export function CauseBody({ cause: { effect, evidence }, palette }: { cause: InsightCause; palette: StackTone }) {
  const { t, weekday } = useFormat();
  const say = useInsightText();
  return (
    <>
      <CardCopy palette={palette}>{say(effect)}</CardCopy>
      {evidence.length > 0 && (
        <View style={styles.chips}>
          {evidence.map(({ date, source, score }) => (
            <View
              key={date}
              {...spokenAs([weekday(date), t(SOURCES[source].name), score].filter(present).join(", "))}
              style={[styles.chip, { borderColor: palette.track }]}
            >
              <Text style={[Type.microStrong, { color: palette.ink }]}>
                {[`${SOURCES[source].mark} ${weekday(date)}`, score].filter(present).join(" · ")}
              </Text>
            </View>
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 6 },
  chip: { paddingHorizontal: 10, paddingVertical: 5, borderRadius: 14, borderWidth: 1 },
});
