import { Redirect } from "expo-router";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function LeaderboardRoute() {
  return <Redirect href={{ pathname: "/challenge", params: { view: "board" } }} />;
}
