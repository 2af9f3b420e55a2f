import type { ReactNode } from "react";

import type { PlanTask } from "@/components/habits/usePlanTask";
import { useInsightText } from "@/lib/reviews/insightText";
import type { MonthlyReview } from "@/lib/reviews/monthlyReview";
import { changeLine, checkInBasis, withConfidence } from "@/lib/reviews/reviewLines";
import { useFormat } from "@/lib/reviews/useFormat";
import { CardCopy } from "@/ui/charts/cardCopy";
import { STACK_TONES, type StackItem } from "@/ui/stackedCards";

import { AdviceTask } from "./adviceTask";
import { habitsCard, rankCard, rhythmCard, weeksCard } from "./monthCards";
import { ReviewColumn } from "./reviewColumn";
import { ReviewHero } from "./reviewHero";

const { gold } = STACK_TONES;
const VERSUS_LINES = { up: "rvxVsMonthUp", down: "rvxVsMonthDown", same: "rvxVsMonthSame" } as const;

type MonthlyReviewViewProps = { review: MonthlyReview; example?: boolean; planTask?: PlanTask; letter?: ReactNode };

export function MonthlyReviewView({ review, example = false, planTask, letter }: MonthlyReviewViewProps) {
  const format = useFormat();
  const say = useInsightText();
  const { t, figure, hm, monthKicker } = format;
  const { figures, focus, basis } = review;
  const focusCard: StackItem = {
    key: "focus",
    title: t("rvxFocusTitle"),
    tone: "gold",
    content: (
      <>
        <CardCopy palette={gold} strong>
          {say(focus.title)}
        </CardCopy>
        <CardCopy palette={gold}>{say(focus.body)}</CardCopy>
        <CardCopy palette={gold} muted>
          {say(focus.reason)}
        </CardCopy>
        {!example && <AdviceTask advice={focus} planTask={planTask} />}
      </>
    ),
  };
  const cards = [...[weeksCard, rhythmCard, rankCard, habitsCard].map((card) => card(review, format)), focusCard];
  return (
    <ReviewColumn example={example} label={t("rvxMonthlyTitle")} cards={cards} disclaimer={say(review.disclaimer)}>
      {letter}
      <ReviewHero
        example={example}
        kicker={monthKicker(review.month)}
        verdict={say(review.verdict)}
        figures={[
          { key: "score", value: figure(figures.score), label: t("averageScore") },
          { key: "sleep", value: hm(figures.sleepMin), label: t("averageSleep") },
          { key: "nights", value: figure(figures.nights), label: t("recordNights") },
        ]}
        lines={[
          ...(figures.versusScore === null ? [] : [changeLine(t, figures.versusScore, VERSUS_LINES)]),
          withConfidence(t, checkInBasis(t, basis), basis.confidence),
        ]}
      />
    </ReviewColumn>
  );
}
