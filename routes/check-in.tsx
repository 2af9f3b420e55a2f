import { ComingScreen } from "@/components/app/comingScreen";

export default function CheckInScreen() {
  return <ComingScreen area="checkIn" />;
}
