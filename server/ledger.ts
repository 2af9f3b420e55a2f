import { SUP_REWARDS, type SupSource } from "@/lib/challenge/rewardRules";
import type { SupLedgerEntry } from "@/lib/sup/types";

import type { Refusal } from "./http";
import { perAccount } from "./perAccount";
import { type Account, stableId, type World } from "./world";

/** What tells one payment of a source from the next: a day, a battle's id. */
type Occasion = string | number;

const bookings = perAccount(() => new Map<string, SupLedgerEntry>());

export function isBooked(account: Account, source: SupSource, occasion: Occasion): boolean {
  return bookings(account).has(`${source}:${occasion}`);
}

export function entryId(account: Account, source: SupSource, occasion: Occasion): string {
  return stableId(`${account.id}:${source}:${occasion}`);
}

/** Books any amount, once for each source and occasion; false when it was booked before. */
export function book(world: World, account: Account, source: SupSource, occasion: Occasion, amount: number): boolean {
  if (isBooked(account, source, occasion)) return false;
  const id = entryId(account, source, occasion);
  const createdAt = world.now().toISOString();
  bookings(account).set(`${source}:${occasion}`, { id, source, amount, createdAt });
  return true;
}

/** Books the fixed reward of a source. */
export function pay(world: World, account: Account, source: keyof typeof SUP_REWARDS, occasion: Occasion): boolean {
  return book(world, account, source, occasion, SUP_REWARDS[source]);
}

type Purchase = {
  source: SupSource;
  price: number;
  /** Charged only once; without it, every time. */
  occasion?: Occasion;
  /** Thrown when the balance is too low. */
  refusal: Refusal;
};

/** False when the occasion was charged before. */
export function spend(world: World, account: Account, purchase: Purchase): boolean {
  const { source, price, refusal, occasion = `#${bookings(account).size}` } = purchase;
  if (isBooked(account, source, occasion)) return false;
  if (balanceOf(account) < price) throw refusal;
  return book(world, account, source, occasion, -price);
}

/** Newest first. */
export function ledgerOf(account: Account): SupLedgerEntry[] {
  return [...bookings(account).values()].reverse().sort((a, b) => Date.parse(b.createdAt) - Date.parse(a.createdAt));
}

/** The sum of all bookings, or of those after an instant. */
export function balanceOf(account: Account, after = -Infinity): number {
  const entries = [...bookings(account).values()].filter(({ createdAt }) => Date.parse(createdAt) > after);
  return entries.reduce((sum, { amount }) => sum + amount, 0);
}
