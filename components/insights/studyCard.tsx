import { Fragment } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { FACT_TEXTS, inOrder } from "@/lib/insights/replyTexts";
import type { SleepFact } from "@/lib/insights/sleepFacts";
import { FitText } from "@/ui/fitText";
import { Divider } from "@/ui/listRow";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { DayColor, HomeInk } from "@/ui/tones";
import { Type } from "@/ui/type";

import { Verdict } from "./verdict";

const MARK_COLORS: Partial<Record<string, string>> = {
  UC: "#800000",
  M: "#006DAE",
  UCSF: "#052049",
  KI: "#870052",
  UH: "#00467F",
  UCLA: "#2774AE",
  RAND: "#1F3A5F",
  HF: "#00539B",
  AASM: "#4A6FA5",
};

/** `caution` adds that none of it is a diagnosis. */
export function StudyCard({ facts, caution }: { facts: readonly SleepFact[]; caution: boolean }) {
  const { t } = useI18n();
  return (
    <>
      {facts.map((fact, place) => (
        <Fragment key={fact.id}>
          {place > 0 && <Divider />}
          <FactRow {...fact} />
        </Fragment>
      ))}
      {caution && <Verdict text={t("aiexNotDiagnosis")} tone="warning" />}
    </>
  );
}

function FactRow({ id, mark, org, year, big, values, source }: SleepFact) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { headline, caption } = FACT_TEXTS[id];
  return (
    <View style={styles.fact}>
      <View style={styles.row}>
        <View style={[styles.badge, { backgroundColor: MARK_COLORS[mark] ?? HomeInk.brand }]}>
          <FitText style={styles.mark} text={mark} />
        </View>
        <Text style={styles.org}>{[org !== mark && org, year].filter(Boolean).join(" · ")}</Text>
      </View>
      <View style={styles.row}>
        <FitText boxStyle={styles.half} style={styles.headline} text={headline ? t(headline, inOrder(big)) : "🫁"} />
        <Text style={styles.caption}>{t(caption, inOrder(values))}</Text>
      </View>
      <FitText minScale={0.75} style={styles.source} text={source} />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    fact: { gap: 6 },
    row: { flexDirection: "row", alignItems: "center", gap: 10 },
    badge: { justifyContent: "center", minWidth: 30, height: 22, paddingHorizontal: 6, borderRadius: 6 },
    mark: { ...Type.tiny, color: DayColor.onAccent, textAlign: "center" },
    org: { ...Type.microStrong, flex: 1, color: palette.textMuted },
    half: { maxWidth: "50%" },
    headline: { ...Type.heading, color: palette.brand },
    caption: { ...Type.caption, flex: 1, color: palette.text },
    source: { ...Type.tiny, color: palette.textMuted },
  });
