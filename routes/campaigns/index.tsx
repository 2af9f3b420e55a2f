import { Redirect } from "expo-router";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function CampaignsRoute() {
  return <Redirect href="/announcements" />;
}
