import { api } from "@/lib/http/api";

export function fetchFeatures(signal?: AbortSignal): Promise<{ features?: unknown; launches?: unknown }> {
  return api("/features", { signal });
}
