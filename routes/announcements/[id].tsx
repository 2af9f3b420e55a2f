import { ComingScreen } from "@/components/app/comingScreen";

export default function AnnouncementDetailScreen() {
  return <ComingScreen area="news" />;
}
