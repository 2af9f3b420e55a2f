import type { ShopItemId } from "@/lib/challenge/rewardRules";
import { confirmed } from "@/lib/http/confirmed";
import type { DayKey } from "@/lib/time/dayKeys";

import { applyEraseCard, applyMakeupCard, buyCard, fetchProgress, fetchShop } from "./api";
import { itemOf } from "./shop";
import type { Progress, Shop } from "./types";

/** Buys a card for somebody who was shown that they have `owned` of them. */
export function sellCard(token: string, id: ShopItemId, owned: number): Promise<Shop> {
  return confirmed(
    () => buyCard(token, id),
    async () => {
      const shop = await fetchShop(token);
      return (itemOf(shop, id)?.owned ?? 0) > owned ? shop : null;
    },
    // With another count, the earlier purchase has shown, and this one is for one more card.
    `buy ${id} after ${owned}`,
  );
}

export function fillDay(token: string, day: DayKey): Promise<Progress> {
  return confirmed(
    () => applyMakeupCard(token, day),
    async () => {
      const progress = await fetchProgress(token);
      return progress.streak.covered.includes(day) ? progress : null;
    },
    `fill ${day}`,
  );
}

export function eraseNight(token: string, sessionId: string): Promise<Shop> {
  return confirmed(
    () => applyEraseCard(token, sessionId),
    async () => {
      const { erased } = await fetchProgress(token);
      return erased.includes(sessionId) ? fetchShop(token) : null;
    },
    `erase ${sessionId}`,
  );
}
