import { ComingScreen } from "@/components/app/comingScreen";

export default function WeeklyReviewScreen() {
  return <ComingScreen area="reviews" />;
}
