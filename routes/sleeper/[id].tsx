import { ComingScreen } from "@/components/app/comingScreen";

export default function SleeperScreen() {
  return <ComingScreen area="sleepers" />;
}
