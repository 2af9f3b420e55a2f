import { ComingScreen } from "@/components/app/comingScreen";

export default function AnnouncementsScreen() {
  return <ComingScreen area="news" />;
}
