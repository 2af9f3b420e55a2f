import { SHOP_ITEM_IDS, SHOP_ITEMS, type ShopItemId } from "@/lib/challenge/rewardRules";
import * as json from "@/lib/json/readers";
import { eraseCandidates, missedDays } from "@/lib/sup/progress";
import type { Progress, Shop } from "@/lib/sup/types";
import { type DayKey, dayStamp, isTimeZone } from "@/lib/time/dayKeys";

import { nightsOf } from "./accountNights";
import { checked } from "./body";
import { Refusal, type Route } from "./http";
import { balanceOf, spend } from "./ledger";
import { perAccount } from "./perAccount";
import { coveredDays, progressOf } from "./progress";
import type { Account, World } from "./world";

type Cards = { owned: number; usedIn: string[] };

const cardsOf = perAccount((): Record<ShopItemId, Cards> => ({
  streak_makeup: { owned: 0, usedIn: [] },
  night_erase: { owned: 0, usedIn: [] },
}));

const thisMonth = (world: World, account: Account) =>
  dayStamp(world.now(), account.timeZone).slice(0, "2026-03".length);

function usedThisMonth(world: World, account: Account, id: ShopItemId): number {
  return cardsOf(account)[id].usedIn.filter((month) => month === thisMonth(world, account)).length;
}

function shopOf(world: World, account: Account): Shop {
  const items = SHOP_ITEM_IDS.map((id) => ({
    id,
    ...SHOP_ITEMS[id],
    owned: cardsOf(account)[id].owned,
    usedThisMonth: usedThisMonth(world, account, id),
  }));
  return { balance: balanceOf(account), items };
}

export function sellCard(world: World, account: Account, id: ShopItemId): void {
  const refusal = new Refusal(409, "sup_insufficient");
  spend(world, account, { source: "shop_purchase", price: SHOP_ITEMS[id].price, refusal });
  cardsOf(account)[id].owned += 1;
}

function takeCard(world: World, account: Account, id: ShopItemId): void {
  const cards = cardsOf(account)[id];
  if (usedThisMonth(world, account, id) >= (SHOP_ITEMS[id].monthlyLimit ?? Infinity))
    throw new Refusal(409, "card_limit");
  if (cards.owned === 0) throw new Refusal(409, "card_none");
  cards.owned -= 1;
  cards.usedIn.push(thisMonth(world, account));
}

function fillDay(world: World, account: Account, day: DayKey, timeZone: string): Progress {
  const dayOf = (instant: Date | string) => dayStamp(instant, timeZone);
  const missed = missedDays(progressOf(world, account, timeZone), dayOf(world.now()), dayOf);
  if (!missed.includes(day)) throw new Refusal(409, "card_day_invalid");
  takeCard(world, account, "streak_makeup");
  coveredDays(account).add(day);
  return progressOf(world, account, timeZone);
}

function eraseNight(world: World, account: Account, sessionId: string): Shop {
  const recent = eraseCandidates(nightsOf(account), world.now().getTime());
  if (account.erased.has(sessionId) || !recent.some((night) => night.sessionId === sessionId)) {
    throw new Refusal(409, "card_night_invalid");
  }
  takeCard(world, account, "night_erase");
  account.erased.add(sessionId);
  return shopOf(world, account);
}

function orderedItem(world: World, item: unknown): ShopItemId {
  if (world.features.shop === false) throw new Refusal(403, "feature_disabled");
  return checked(item, json.oneOf(SHOP_ITEM_IDS));
}

export const shopRoutes: Route[] = [
  { method: "GET", path: "/sup/shop", answer: (_call, world, account) => shopOf(world, account) },
  {
    method: "POST",
    path: "/sup/shop/buy",
    answer({ body }, world, account) {
      sellCard(world, account, orderedItem(world, body.item));
      return shopOf(world, account);
    },
  },
  {
    method: "POST",
    path: "/sup/shop/use",
    answer: ({ body }, world, account) =>
      orderedItem(world, body.item) === "night_erase"
        ? eraseNight(world, account, checked(body.sessionId, json.string))
        : fillDay(world, account, checked(body.day, json.string), checked(body.timeZone, json.guarded(isTimeZone))),
  },
];
