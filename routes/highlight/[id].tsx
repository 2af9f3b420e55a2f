import { ComingScreen } from "@/components/app/comingScreen";

export default function HighlightRoute() {
  return <ComingScreen area="history" />;
}
