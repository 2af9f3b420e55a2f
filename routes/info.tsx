import { ComingScreen } from "@/components/app/comingScreen";

export default function InfoScreen() {
  return <ComingScreen area="info" />;
}
