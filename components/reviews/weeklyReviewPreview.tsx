import type { ReactNode } from "react";
import { Text, View } from "react-native";

import type { PeriodAverages } from "@/lib/reviews/periods";
import { useFormat } from "@/lib/reviews/useFormat";
import { Card } from "@/ui/glass";
import { useThemeStyles } from "@/ui/theme";

import { ReviewMetrics } from "./reviewMetrics";
import { reviewStyles } from "./reviewStyles";

type WeeklyReviewPreviewProps = { week: PeriodAverages; insight: ReactNode; footer?: string };

/** The week from the nights on this phone, for as long as the server's can't be had. */
export function WeeklyReviewPreview({ week, insight, footer }: WeeklyReviewPreviewProps) {
  const { t, figure, duration } = useFormat();
  const styles = useThemeStyles(reviewStyles);
  return (
    <View style={styles.stack}>
      <Card style={styles.card}>
        <Text style={styles.kicker}>{t("hpxWeekKicker")}</Text>
        <ReviewMetrics
          metrics={[
            { value: figure(week.count), label: t("hpxWeekNights") },
            { value: duration(week.sleepMs), label: t("averageSleep") },
            { value: figure(week.score), label: t("averageScore") },
          ]}
        />
        <Text style={styles.small}>{t("hpxWeekLocalNote")}</Text>
      </Card>
      {insight}
      {footer ? (
        <Card>
          <Text style={styles.copy}>{footer}</Text>
        </Card>
      ) : null}
    </View>
  );
}
