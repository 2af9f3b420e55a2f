import { ComingScreen } from "@/components/app/comingScreen";

export default function SleepLabScreen() {
  return <ComingScreen area="info" />;
}
