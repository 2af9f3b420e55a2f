import { ComingScreen } from "@/components/app/comingScreen";

export default function CompanionScreen() {
  return <ComingScreen area="companion" />;
}
