import { ComingScreen } from "@/components/app/comingScreen";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function WellnessReportScreen() {
  return <ComingScreen area="health" />;
}
