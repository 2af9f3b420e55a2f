import { ComingScreen } from "@/components/app/comingScreen";

export default function AppearanceScreen() {
  return <ComingScreen area="appearance" />;
}
