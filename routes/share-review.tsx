import { useLocalSearchParams } from "expo-router";

import { MonthShare, WeekShare, YearShare } from "@/components/share/reviewShare";
import { monthKey } from "@/lib/reviews/reviewInputs";
import { readReviewRoute } from "@/lib/reviews/reviewRoute";
import { useOpeningDay } from "@/lib/reviews/useReviews";
import { dateOfDay } from "@/lib/time/dayKeys";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function ShareReviewScreen() {
  const params = useLocalSearchParams<{ period?: string; offset?: string }>();
  const today = dateOfDay(useOpeningDay());
  const { offset } = readReviewRoute(params);
  if (params.period === "year") return <YearShare year={today.getFullYear() + offset} />;
  if (params.period === "month") return <MonthShare month={monthKey(offset, today)} />;
  return <WeekShare />;
}
