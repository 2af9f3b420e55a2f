import { roundedSince } from "@/lib/dorm/boardRules";
import { DORM_PRESENCE_MS } from "@/lib/dorm/rules";
import type { TonightRow } from "@/lib/dorm/types";
import type { SleepSummary } from "@/lib/night/types";
import { dayStamp } from "@/lib/time/dayKeys";
import { DAY, HOUR } from "@/lib/time/durations";

import { perAccount } from "../perAccount";
import type { Account, World } from "../world";
import { nightsWithin, nowOf } from "./rooms";

const READY_MS = 8 * HOUR;
/** From this hour on, the board is about the coming night. */
const EVENING_HOUR = 18;

const eveningOf = perAccount(() => ({ inBedAt: -Infinity, readyAt: -Infinity }));

/** A retry may come after its night has. */
export function goToBed(world: World, account: Account, startedAt: number): void {
  if ([...account.nights.values()].some((night) => Date.parse(night.startedAt) === startedAt)) return;
  eveningOf(account).inBedAt = Math.min(startedAt, nowOf(world));
}

/** Not being ready means being up, so it also ends a time in bed that no night will follow. */
export function getReady(world: World, account: Account, ready: boolean): void {
  const evening = eveningOf(account);
  evening.readyAt = ready ? nowOf(world) : -Infinity;
  if (!ready) evening.inBedAt = -Infinity;
}

/** An older night that arrives late wakes nobody. */
export function getUp(account: Account, { endedAt }: SleepSummary): void {
  const evening = eveningOf(account);
  if (Date.parse(endedAt) >= evening.inBedAt) evening.inBedAt = -Infinity;
  if (Date.parse(endedAt) >= evening.readyAt) evening.readyAt = -Infinity;
}

export function tonightOf(world: World, account: Account): Pick<TonightRow, "state" | "since"> {
  const now = nowOf(world);
  const { inBedAt, readyAt } = eveningOf(account);
  const since = (instant: number) => roundedSince(new Date(instant).toISOString());
  if (now - inBedAt <= DORM_PRESENCE_MS) return { state: "tracking", since: since(inBedAt) };
  if (now - readyAt <= READY_MS) return { state: "ready", since: since(readyAt) };
  const evening = (instant: number) => dayStamp(instant - EVENING_HOUR * HOUR, account.timeZone);
  const lately = [...nightsWithin(account, now - DAY, Infinity).values()];
  const slept = lately.some(({ endedAt }) => evening(Date.parse(endedAt)) === evening(now));
  return { state: slept ? "done" : "not_yet", since: null };
}
