import { ComingScreen } from "@/components/app/comingScreen";

export default function PeriodReviewScreen() {
  return <ComingScreen area="reviews" />;
}
