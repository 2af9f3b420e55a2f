import { ComingScreen } from "@/components/app/comingScreen";

export default function SocialSharingScreen() {
  return <ComingScreen area="sleepers" />;
}
