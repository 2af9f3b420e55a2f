import { useLocalSearchParams } from "expo-router";
import { useState } from "react";

import { ExampleReview } from "@/components/reviews/exampleReview";
import { MemberReview } from "@/components/reviews/memberReview";
import { OwnWeekPreview } from "@/components/reviews/ownReviews";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useWeeklyReviewScreen } from "@/lib/reviews/useWeeklyReviewScreen";
import { SecondaryButton } from "@/ui/button";
import { ShareKey } from "@/ui/iconKey";
import { Page } from "@/ui/page";

export default function WeeklyReviewScreen() {
  const { t } = useI18n();
  const params = useLocalSearchParams<{ example?: string }>();
  const [example, setExample] = useState(params.example === "1");
  const { member, week, shareable } = useWeeklyReviewScreen();

  // Each mode has a page of its own, so that it begins at the top.
  if (example) {
    return (
      <Page key="example" title={t("reviewTitle")}>
        <ExampleReview period="week" onLeave={() => setExample(false)} />
      </Page>
    );
  }
  const share = () => open({ pathname: "/share-review", params: { period: "week" } });
  return (
    <Page title={t("reviewTitle")} right={shareable && <ShareKey label={t("scxReviewShare")} onPress={share} />}>
      {member ? (
        <MemberReview key={member} />
      ) : (
        <>
          <OwnWeekPreview week={week} />
          <SecondaryButton label={t("reviewViewExample")} onPress={() => setExample(true)} />
        </>
      )}
    </Page>
  );
}
