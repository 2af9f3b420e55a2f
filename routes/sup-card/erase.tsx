import { ComingScreen } from "@/components/app/comingScreen";

export default function EraseCardScreen() {
  return <ComingScreen area="shop" />;
}
