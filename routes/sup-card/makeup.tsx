import { ComingScreen } from "@/components/app/comingScreen";

export default function MakeupCardScreen() {
  return <ComingScreen area="shop" />;
}
