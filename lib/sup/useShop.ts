import { useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { isRefused } from "@/lib/app/appError";
import { useScreenResource } from "@/lib/app/screenResource";
import type { ShopItemId } from "@/lib/challenge/rewardRules";

import { fetchShop } from "./api";
import { sellCard } from "./cardCalls";
import { catalogItem, itemOf } from "./shop";
import { useSupSummary } from "./supSummary";

export type ShopState = ReturnType<typeof useShop>;

/** A screen's own copy of the shop. Its figures only ever come from the server. */
export function useShop() {
  const token = useSignedIn()?.token ?? null;
  const wallet = useSupSummary();
  const { data, error, setData, refresh } = useScreenResource({ key: "shop", fetch: fetchShop, keepSession: true });

  const [unanswered, setUnanswered] = useState<{ id: ShopItemId; owned: number } | null>(null);

  const item = (id: ShopItemId) => itemOf(data, id) ?? catalogItem(id);
  const arrived = unanswered && item(unanswered.id).owned > unanswered.owned ? unanswered.id : null;
  const buy = async (id: ShopItemId) => {
    if (!token) throw new Error("Signed out");
    const { owned } = item(id);
    setUnanswered(null);
    try {
      setData(await sellCard(token, id, owned));
    } catch (failure) {
      if (!isRefused(failure)) setUnanswered({ id, owned });
      refresh();
      throw failure;
    } finally {
      wallet.refresh();
    }
  };
  return {
    token,
    shop: data,
    failed: error !== null,
    item,
    buy,
    /** The card whose purchase seemed to fail, and has turned up since. */
    arrived,
    patch: setData,
    reload: refresh,
  };
}
