import { useMemo } from "react";

import { useI18n } from "@/i18n/language";
import {
  monthlyReviewExample,
  weeklyInsightExample,
  weeklyInsightExampleInput,
  weeklyReviewExample,
  yearlyReviewExample,
} from "@/lib/reviews/examples";
import type { Span } from "@/lib/reviews/periods";
import { SecondaryButton } from "@/ui/button";

import { MonthlyReviewView } from "./monthlyReviewView";
import { WeeklyInsightSection } from "./weeklyInsightSection";
import { WeeklyReviewView } from "./weeklyReviewView";
import { YearlyReviewView } from "./yearlyReviewView";

function exampleOf(period: Span) {
  if (period === "year") return <YearlyReviewView review={yearlyReviewExample()} example />;
  if (period === "month") return <MonthlyReviewView review={monthlyReviewExample()} example />;
  const insight = <WeeklyInsightSection input={weeklyInsightExampleInput()} insight={weeklyInsightExample()} sample />;
  return <WeeklyReviewView report={weeklyReviewExample()} insight={insight} example />;
}

/** A real analysis of invented nights. */
export function ExampleReview({ period, onLeave }: { period: Span; onLeave: () => void }) {
  const { t } = useI18n();
  const example = useMemo(() => exampleOf(period), [period]);
  return (
    <>
      <SecondaryButton label={t("reviewBackToMine")} onPress={onLeave} />
      {example}
    </>
  );
}
