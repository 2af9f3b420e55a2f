import { useRemoteResource } from "@/lib/app/remoteResource";

import { fetchPopulation } from "./api";
import type { Population } from "./population";

/** Null for a guest, while the findings load, and when they couldn't be loaded. */
export function usePopulation(): Population | null {
  return useRemoteResource({ key: "population", fetch: fetchPopulation, keepSession: true }).data;
}
