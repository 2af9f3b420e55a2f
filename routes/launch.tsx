import { ComingScreen } from "@/components/app/comingScreen";

export default function LaunchScreen() {
  return <ComingScreen area="companion" />;
}
