import type { UsageAnalytics } from "./types";

export type * from "./types";

/** Null in a build without an analytics service. */
export async function loadUsageAnalytics(): Promise<UsageAnalytics | null> {
  if (process.env.EXPO_PUBLIC_USAGE_ANALYTICS !== "true") return null;
  const client = await import("@react-native-firebase/analytics");
  const analytics = client.getAnalytics();
  return {
    collect: (on) => client.setAnalyticsCollectionEnabled(analytics, on),
    async logEvent(name, parameters) {
      client.logEvent<string>(analytics, name, parameters);
    },
    logScreenView: (parameters) => client.logScreenView(analytics, parameters),
    reset: () => client.resetAnalyticsData(analytics),
  };
}
