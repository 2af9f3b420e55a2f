import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";

export function fetchFeatures(signal?: AbortSignal): Promise<{ features?: unknown; launches?: unknown }> {
  return api("/features", { signal }).then(json.fields);
}
