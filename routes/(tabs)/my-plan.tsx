import { ComingScreen } from "@/components/app/comingScreen";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function MyPlanScreen() {
  return <ComingScreen area="plan" />;
}
