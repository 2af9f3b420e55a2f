import { ComingScreen } from "@/components/app/comingScreen";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function CommunityScreen() {
  return <ComingScreen area="recipes" />;
}
