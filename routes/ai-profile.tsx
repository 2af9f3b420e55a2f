import { ComingScreen } from "@/components/app/comingScreen";

export default function AiProfileScreen() {
  return <ComingScreen area="insights" />;
}
