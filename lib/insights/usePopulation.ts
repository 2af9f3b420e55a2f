import { type RemoteResource, useRemoteResource } from "@/lib/app/remoteResource";

import { fetchPopulation } from "./api";
import type { Population } from "./population";

/** What everybody's check-ins show; a guest gets nothing. */
export function usePopulation(): RemoteResource<Population> {
  return useRemoteResource({ key: "population", fetch: fetchPopulation, keepSession: true });
}
