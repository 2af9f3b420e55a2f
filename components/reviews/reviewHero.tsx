import { StyleSheet, Text, View } from "react-native";

import { type Figure, FigureRow } from "@/ui/charts/figureRow";
import { STACK_TONES } from "@/ui/stackedCards";
import { Type } from "@/ui/type";

import { ExampleTag } from "./exampleTag";
import { Verdict } from "./verdict";

const { plum } = STACK_TONES;

type ReviewHeroProps = {
  kicker: string;
  verdict: string;
  figures: readonly Figure[];
  lines: readonly string[];
  example: boolean;
};

export function ReviewHero({ kicker, verdict, figures, lines, example }: ReviewHeroProps) {
  return (
    <View style={styles.hero}>
      <View style={styles.head}>
        <Text style={styles.kicker}>{kicker}</Text>
        {example && <ExampleTag />}
      </View>
      <Verdict text={verdict} />
      <View style={styles.panel}>
        <FigureRow figures={figures} palette={plum} />
      </View>
      <View style={styles.lines}>
        {lines.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  hero: {
    gap: 14,
    padding: 18,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: plum.border,
    backgroundColor: plum.fill,
  },
  head: { flexDirection: "row", alignItems: "center", gap: 8 },
  kicker: { ...Type.microStrong, flex: 1, letterSpacing: 0.8, color: plum.muted },
  panel: { paddingVertical: 14, paddingHorizontal: 4, borderRadius: 16, backgroundColor: STACK_TONES.violet.fill },
  lines: { gap: 4 },
  line: { ...Type.micro, color: plum.muted },
});
