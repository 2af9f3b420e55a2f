import { StyleSheet, Text, View } from "react-native";
import Animated, { FadeInDown } from "react-native-reanimated";

import type { PlanTask } from "@/components/habits/usePlanTask";
import { useI18n } from "@/i18n/language";
import { joinSentences } from "@/i18n/sentences";
import { useInsightText } from "@/lib/reviews/insightText";
import { checkInBasis, withConfidence } from "@/lib/reviews/reviewLines";
import type { WeeklyInsight } from "@/lib/reviews/weeklyInsight";
import { useReducedMotion } from "@/ui/animate";
import { CardCopy } from "@/ui/charts/cardCopy";
import { STACK_TONES, StackedCards, type StackItem } from "@/ui/stackedCards";
import { Subheading } from "@/ui/text";
import { Type } from "@/ui/type";

import { AdviceTask } from "./adviceTask";
import { CauseBody } from "./causeBody";
import { NumberBadge } from "./numberBadge";
import { Verdict } from "./verdict";

const { plum, gold } = STACK_TONES;
const ENTRANCE = FadeInDown.duration(360);

export function InsightFindings({ insight, planTask }: { insight: WeeklyInsight; planTask?: PlanTask }) {
  const { t } = useI18n();
  const say = useInsightText();
  const reduced = useReducedMotion();
  const { verdict, summary, causes, suggestions, basis, disclaimer } = insight;

  const causeCards = causes.map((cause): StackItem => ({
    key: `${cause.id}-${cause.habit ?? ""}`,
    title: say(cause.title),
    meta: t(cause.tone === "good" ? "rvxCauseGood" : "deepWatch"),
    tone: cause.tone === "good" ? "white" : "lilac",
    content: (palette) => <CauseBody cause={cause} palette={palette} />,
  }));
  const nextWeek: StackItem = {
    key: "next",
    title: t("hpxWiNextTitle"),
    meta: String(suggestions.length),
    tone: "gold",
    content: suggestions.map((suggestion, place) => (
      <View key={suggestion.id} style={styles.step}>
        <View style={styles.advice}>
          <NumberBadge number={place + 1} palette={gold} />
          <View style={styles.texts}>
            <CardCopy palette={gold} strong>
              {say(suggestion.title)}
            </CardCopy>
            <CardCopy palette={gold}>{say(suggestion.body)}</CardCopy>
          </View>
        </View>
        <AdviceTask advice={suggestion} planTask={planTask} />
      </View>
    )),
  };

  return (
    <Animated.View entering={reduced ? undefined : ENTRANCE} style={styles.findings}>
      <Verdict text={say(verdict)} />
      <CardCopy palette={plum} muted>
        {joinSentences(summary.map(say))}
      </CardCopy>
      <Subheading aria-level={3} style={styles.heading}>
        {t("hpxWiWhyTitle")}
      </Subheading>
      <StackedCards items={[...causeCards, nextWeek]} label={t("hpxWiTitle")} onDark />
      <Text style={styles.small}>{withConfidence(t, checkInBasis(t, basis), basis.confidence)}</Text>
      <Text style={[styles.small, styles.centred]}>{say(disclaimer)}</Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  findings: { gap: 14 },
  heading: { ...Type.subheading, color: plum.ink },
  step: { gap: 8 },
  advice: { flexDirection: "row", gap: 10 },
  texts: { flex: 1, gap: 2 },
  small: { ...Type.micro, color: plum.muted },
  centred: { textAlign: "center" },
});
