import { useState } from "react";

import { useScreenResource } from "@/lib/app/screenResource";

import { fetchBoxes, fetchOdds } from "./api";
import type { BoxOdds, IpBox } from "./collectibles";

const NO_BOXES: IpBox[] = [];

/** The user's boxes, loaded whenever the screen gains focus; a guest has none. Each caller has a copy of its own. */
export function useIpBoxes() {
  const { data, error, refresh } = useScreenResource({ key: "boxes", fetch: fetchBoxes, keepSession: true });
  return {
    boxes: data?.boxes ?? NO_BOXES,
    companion: data?.companion ?? null,
    bond: data?.bond ?? null,
    /** Why no list is here; a failed reload keeps the last one. */
    error: data ? null : error,
    known: data !== null,
    reload: refresh,
  };
}

/** Asked for on every focus until they have arrived once. */
export function useOdds() {
  const [odds, setOdds] = useState<BoxOdds | null>(null);
  const { data, error, refresh } = useScreenResource({
    key: "boxOdds",
    fetch: (_token, signal) => fetchOdds(signal),
    guests: true,
    keepSession: true,
    enabled: odds === null,
  });
  if (data && !odds) setOdds(data);
  return { data: odds, error: odds ? null : error, refresh };
}
