import { ComingScreen } from "@/components/app/comingScreen";

export default function PersonalityScreen() {
  return <ComingScreen area="personality" />;
}
