import { useInsightText } from "@/lib/reviews/insightText";
import { changeLine, withConfidence, yearBasis } from "@/lib/reviews/reviewLines";
import { useFormat } from "@/lib/reviews/useFormat";
import type { YearlyReview } from "@/lib/reviews/yearlyReview";

import { ReviewColumn } from "./reviewColumn";
import { ReviewHero } from "./reviewHero";
import { changesCard, milestonesCard, monthsCard, recordsCard, seasonsCard } from "./yearCards";

const VERSUS_LINES = { up: "rvxVsYearUp", down: "rvxVsYearDown", same: "rvxVsYearSame" } as const;

export function YearlyReviewView({ review, example = false }: { review: YearlyReview; example?: boolean }) {
  const format = useFormat();
  const say = useInsightText();
  const { t, figure, yearKicker } = format;
  const { totals, basis } = review;
  const cards = [monthsCard, recordsCard, seasonsCard, milestonesCard, changesCard].map((card) => card(review, format));
  return (
    <ReviewColumn example={example} label={t("rvxYearlyTitle")} cards={cards} disclaimer={say(review.disclaimer)}>
      <ReviewHero
        example={example}
        kicker={yearKicker(review.year)}
        verdict={say(review.verdict)}
        figures={[
          { key: "nights", value: figure(totals.nights), label: t("recordNights") },
          { key: "hours", value: figure(totals.hoursSlept), label: t("rvxHoursSlept") },
          { key: "score", value: figure(totals.score), label: t("averageScore") },
        ]}
        lines={[
          ...(totals.versusScore === null ? [] : [changeLine(t, totals.versusScore, VERSUS_LINES)]),
          withConfidence(t, yearBasis(t, basis), basis.confidence),
        ]}
      />
    </ReviewColumn>
  );
}
