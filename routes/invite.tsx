import { ComingScreen } from "@/components/app/comingScreen";

export default function InviteScreen() {
  return <ComingScreen area="invite" />;
}
