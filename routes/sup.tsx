import { ComingScreen } from "@/components/app/comingScreen";

export default function SupWalletScreen() {
  return <ComingScreen area="wallet" />;
}
