import type { UsageAnalytics } from "./types";

export type * from "./types";

/** A browser collects nothing. */
export async function startUsageAnalytics(): Promise<UsageAnalytics | null> {
  return null;
}
