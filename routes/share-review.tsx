import { useLocalSearchParams } from "expo-router";
import { useState } from "react";

import { MonthShare, WeekShare, YearShare } from "@/components/share/reviewShare";
import { monthKey } from "@/lib/reviews/reviewInputs";
import { readReviewRoute } from "@/lib/reviews/reviewRoute";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function ShareReviewScreen() {
  const params = useLocalSearchParams<{ period?: string; offset?: string }>();
  const [opened] = useState(() => new Date());
  const { offset } = readReviewRoute(params);
  if (params.period === "year") return <YearShare year={opened.getFullYear() + offset} />;
  if (params.period === "month") return <MonthShare month={monthKey(offset, opened)} />;
  return <WeekShare />;
}
