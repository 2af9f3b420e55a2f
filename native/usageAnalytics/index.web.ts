import type { UsageAnalytics } from "./types";

export type * from "./types";

/** A browser collects nothing. */
export async function loadUsageAnalytics(): Promise<UsageAnalytics | null> {
  return null;
}
