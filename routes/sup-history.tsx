import { ComingScreen } from "@/components/app/comingScreen";

export default function SupHistoryScreen() {
  return <ComingScreen area="wallet" />;
}
