import type { TextKey, TranslationKey } from "@/i18n/translate";
import { ApiError } from "@/lib/app/appError";
import type { Href } from "@/lib/app/navigation";
import { SHOP_ITEM_IDS, SHOP_ITEMS, type ShopItemId } from "@/lib/challenge/rewardRules";
import { isKeyOf } from "@/lib/json/isKeyOf";
import type { IconName, IconSpec } from "@/ui/appIcon";

import type { Shop, ShopItem } from "./types";

type ShopCard = { icon: IconName | IconSpec; title: TranslationKey; body: TextKey; page: Href };

export const SHOP_CARDS: Record<ShopItemId, ShopCard> = {
  streak_makeup: { icon: "streak", title: "supCardMakeup", body: "supCardMakeupBody", page: "/sup-card/makeup" },
  night_erase: {
    icon: { ios: "eraser", iosSelected: "eraser.fill", android: "ink_eraser" },
    title: "supCardErase",
    body: "supCardEraseBody",
    page: "/sup-card/erase",
  },
};

export function catalogItem(id: ShopItemId): ShopItem {
  return { id, ...SHOP_ITEMS[id], owned: 0 };
}

/** Stands in until the server's shop has arrived. */
export const SHOP_CATALOG = SHOP_ITEM_IDS.map(catalogItem);

export function isShopCard(item: ShopItem): item is ShopItem & { id: ShopItemId } {
  return SHOP_ITEM_IDS.some((id) => id === item.id);
}

export function itemOf(shop: Shop | null, id: ShopItemId): ShopItem | undefined {
  return shop?.items.find((item) => item.id === id);
}

/** Null for a card without a monthly limit. */
export function usesLeft(item: ShopItem | undefined): number | null {
  return item?.monthlyLimit === undefined ? null : Math.max(0, item.monthlyLimit - (item.usedThisMonth ?? 0));
}

export function supShort({ price }: ShopItem, shop: Shop | null): number {
  return shop ? Math.max(0, price - shop.balance) : 0;
}

const SHOP_ERRORS = {
  sup_insufficient: "supShopErrorInsufficient",
  card_none: "supShopErrorNone",
  card_day_invalid: "supShopErrorDay",
  card_night_invalid: "supShopErrorNight",
  card_limit: "supShopErrorLimit",
} satisfies Record<string, TranslationKey>;

type ShopErrorCode = keyof typeof SHOP_ERRORS;

export function shopErrorCode(failure: unknown): ShopErrorCode | null {
  return failure instanceof ApiError && isKeyOf(SHOP_ERRORS, failure.code) ? failure.code : null;
}

export function shopErrorKey(failure: unknown): TranslationKey {
  const code = shopErrorCode(failure);
  return code ? SHOP_ERRORS[code] : "networkError";
}
