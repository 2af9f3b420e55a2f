import { ComingScreen } from "@/components/app/comingScreen";

export default function BuddyScreen() {
  return <ComingScreen area="companion" />;
}
