import { useState } from "react";

import { useSignedIn } from "@/lib/account/useSignedIn";
import { useScreenResource } from "@/lib/app/screenResource";
import type { ShopItemId } from "@/lib/challenge/rewardRules";

import { fetchShop } from "./api";
import { createCardSales } from "./cardCalls";
import { catalogItem, itemOf } from "./shop";
import { useSupSummary } from "./supSummary";

export type ShopState = ReturnType<typeof useShop>;

/** A screen's own copy of the shop. Its figures only ever come from the server. */
export function useShop() {
  const token = useSignedIn()?.token ?? null;
  const wallet = useSupSummary();
  const { data, error, setData, refresh } = useScreenResource({ key: "shop", fetch: fetchShop, keepSession: true });

  const [sell] = useState(createCardSales);

  const item = (id: ShopItemId) => itemOf(data, id) ?? catalogItem(id);
  const buy = async (id: ShopItemId) => {
    if (!token) throw new Error("Signed out");
    try {
      setData(await sell(token, id, item(id).owned));
    } catch (failure) {
      refresh();
      throw failure;
    } finally {
      wallet.refresh();
    }
  };
  return { token, shop: data, failed: error !== null, item, buy, patch: setData, reload: refresh };
}
