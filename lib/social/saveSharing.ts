import { confirmed } from "@/lib/http/confirmed";

import { fetchSharing, setSharing } from "./api";
import type { SharingSettings } from "./types";

export function sameSharing(a: SharingSettings | null, b: SharingSettings): boolean {
  return a?.publicSleep === b.publicSleep && a.publicMethods === b.publicMethods;
}

/** `rewarded` is the SUP that a first share has just earned; a lost reply takes the news of it along. */
export function saveSharing(token: string, wanted: SharingSettings): ReturnType<typeof setSharing> {
  return confirmed(
    () => setSharing(token, wanted.publicSleep, wanted.publicMethods),
    async () => {
      const held = await fetchSharing(token);
      return sameSharing(held, wanted) ? { ...held, rewarded: 0 } : null;
    },
  );
}
