import { orAsHeld } from "@/lib/http/lostReply";

import { fetchSharing, setSharing } from "./api";
import type { SharingSettings } from "./types";

export function sameSharing(a: SharingSettings | null, b: SharingSettings): boolean {
  return a?.publicSleep === b.publicSleep && a.publicMethods === b.publicMethods;
}

/** `rewarded` is the SUP that a first share has just earned; a lost reply takes the news of it along. */
export function saveSharing(token: string, wanted: SharingSettings): ReturnType<typeof setSharing> {
  return orAsHeld(
    setSharing(token, wanted.publicSleep, wanted.publicMethods),
    async () => ({ ...(await fetchSharing(token)), rewarded: 0 }),
    (held) => sameSharing(held, wanted),
  );
}
