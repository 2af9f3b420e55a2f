import { ComingScreen } from "@/components/app/comingScreen";

export default function BedtimeReminderScreen() {
  return <ComingScreen area="plan" />;
}
