import type { ReactNode } from "react";
import { Text } from "react-native";

import { useFormat } from "@/lib/reviews/useFormat";
import type { WeeklyReview } from "@/lib/reviews/weeklyReview";
import { Card } from "@/ui/glass";
import type { StackItem } from "@/ui/stackedCards";
import { Heading } from "@/ui/text";
import { useThemeStyles } from "@/ui/theme";

import { ReviewColumn } from "./reviewColumn";
import { ReviewMetrics } from "./reviewMetrics";
import { reviewStyles } from "./reviewStyles";
import { WeekAction } from "./weekAction";
import { compareCard, daysRecorded, nightsCard, soundCard } from "./weekCards";

type WeeklyReviewViewProps = { report: WeeklyReview; example?: boolean; insight: ReactNode; letter?: ReactNode };

export function WeeklyReviewView({ report, example = false, insight, letter }: WeeklyReviewViewProps) {
  const format = useFormat();
  const styles = useThemeStyles(reviewStyles);
  const { t, dayRange, duration } = format;
  const { current, timeZone, action } = report;
  const actionCard: StackItem = {
    key: "action",
    title: t("reviewActionTitle"),
    tone: "gold",
    content: <WeekAction action={action} example={example} />,
  };
  const cards = [nightsCard(report, format), compareCard(report, format), soundCard(report, format), actionCard];
  return (
    <ReviewColumn example={example} label={t("reviewTitle")} cards={cards} disclaimer={t("reviewEstimateNote")}>
      {letter}
      <Card style={styles.card}>
        <Text style={styles.kicker}>{t("reviewRecentDays")}</Text>
        <Heading>{dayRange(current.startDate, current.endDate)}</Heading>
        <Text style={styles.small}>{t("reviewTimeZone", { timeZone })}</Text>
        <ReviewMetrics
          metrics={[
            { value: daysRecorded(current, format), label: t("reviewRecordedDays") },
            { value: duration(current.averageSleepMs), label: t("reviewAverageSleep") },
          ]}
        />
        <Text style={styles.small}>{t("reviewPrimaryRule")}</Text>
      </Card>
      {insight}
    </ReviewColumn>
  );
}
