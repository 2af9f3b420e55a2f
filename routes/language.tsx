import { ComingScreen } from "@/components/app/comingScreen";

export default function LanguageScreen() {
  return <ComingScreen area="language" />;
}
