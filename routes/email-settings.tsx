import { ComingScreen } from "@/components/app/comingScreen";

export default function EmailSettingsScreen() {
  return <ComingScreen area="email" />;
}
