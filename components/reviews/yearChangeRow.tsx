import { StyleSheet, Text, View } from "react-native";

import { type ReviewFormats, useFormat } from "@/lib/reviews/useFormat";
import type { YearChange } from "@/lib/reviews/yearChanges";
import { CardCopy } from "@/ui/charts/cardCopy";
import type { StackTone } from "@/ui/stackedCards";
import { Type } from "@/ui/type";

import { NumberBadge } from "./numberBadge";

const TITLES = {
  score: "rvxChangeScore",
  sleep: "rvxChangeSleep",
  bedtime: "rvxChangeBedtime",
  rhythm: "rvxChangeRhythm",
  onset: "rvxChangeOnset",
  snore: "rvxChangeSnore",
} as const;

const TONES = { good: "rvxChangeBetter", watch: "rvxChangeWorse", info: "rvxChangeShift" } as const;

function valuesOf({ id, from, to }: YearChange, { t, formatNumber, signed, hm, clock }: ReviewFormats): string {
  const fromTo = (write: (value: number) => string) => `${write(from)} → ${write(to)}`;
  if (id === "score") return `${fromTo(formatNumber)}  (${signed(to - from)})`;
  if (id === "sleep") return fromTo(hm);
  return fromTo(id === "bedtime" ? clock : (value0) => t("reportMinutes", { value0 }));
}

export function YearChangeRow({ change, rank, palette }: { change: YearChange; rank: number; palette: StackTone }) {
  const format = useFormat();
  return (
    <View style={styles.row}>
      <NumberBadge number={rank} palette={palette} />
      <View style={styles.texts}>
        <CardCopy palette={palette} strong>
          {format.t(TITLES[change.id])}
        </CardCopy>
        <CardCopy palette={palette}>{valuesOf(change, format)}</CardCopy>
      </View>
      <Text style={[Type.microStrong, { color: palette.muted }]}>{format.t(TONES[change.tone])}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  texts: { flex: 1 },
});
