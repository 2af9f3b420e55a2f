import { ComingScreen } from "@/components/app/comingScreen";

export default function LifePlanScreen() {
  return <ComingScreen area="lifePlan" />;
}
