import { useLocalSearchParams } from "expo-router";
import { useState } from "react";

import { HistorySyncNotice } from "@/components/history/historySyncNotice";
import { ExampleReview } from "@/components/reviews/exampleReview";
import { OwnMonthlyReview, OwnYearlyReview } from "@/components/reviews/ownReviews";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { monthKey } from "@/lib/reviews/reviewInputs";
import { periodsSince, readReviewRoute } from "@/lib/reviews/reviewRoute";
import { useOpeningDay } from "@/lib/reviews/useReviews";
import { dateOfDay } from "@/lib/time/dayKeys";
import { SecondaryButton } from "@/ui/button";
import { ShareKey } from "@/ui/iconKey";
import { Page } from "@/ui/page";

export default function PeriodReviewScreen() {
  const { t } = useI18n();
  const params = useLocalSearchParams<{ period?: string; offset?: string; example?: string }>();
  const [example, setExample] = useState(params.example === "1");
  const { period, offset } = readReviewRoute(params);
  const today = dateOfDay(useOpeningDay());
  const yearly = period === "year";
  const title = t(yearly ? "rvxYearlyTitle" : "rvxMonthlyTitle");

  // Each mode has a page of its own, so that it begins at the top.
  if (example) {
    return (
      <Page key="example" title={title}>
        <ExampleReview period={period} onLeave={() => setExample(false)} />
      </Page>
    );
  }
  const share = () => {
    // Past midnight, what is being read may have become last month's or last year's.
    const back = offset - periodsSince(today, new Date(), period);
    open({ pathname: "/share-review", params: { period, offset: String(back) } });
  };
  return (
    <Page title={title} right={<ShareKey label={t("scxReviewShare")} onPress={share} />}>
      <HistorySyncNotice />
      {yearly ? (
        <OwnYearlyReview year={today.getFullYear() + offset} />
      ) : (
        <OwnMonthlyReview month={monthKey(offset, today)} />
      )}
      <SecondaryButton
        label={t(yearly ? "rvxViewYearExample" : "rvxViewMonthExample")}
        onPress={() => setExample(true)}
      />
    </Page>
  );
}
