import { dayStamp } from "@/lib/time/dayKeys";
import { DAY, MINUTE } from "@/lib/time/durations";

import { atTime } from "../clock";
import { pay } from "../ledger";
import { sellCard } from "../shop";
import { payNight, paySleepQuests } from "../sup";
import type { Account, World } from "../world";
import { diceFor } from "./dice";
import { type People, wholeNights } from "./people";

export const PAID_NIGHTS = 18;

/** Books the last mornings as they went. The latest one's check-in and report are left to be earned. */
function seedMornings(world: World, account: Account): void {
  const { timeZone } = account;
  const dice = diceFor(`${account.displayName}'s mornings`);
  const now = world.now().getTime();
  const nights = wholeNights(account).slice(0, PAID_NIGHTS);
  for (const [ago, night] of [...nights.entries()].reverse()) {
    const day = dayStamp(night.endedAt, timeZone);
    const afterWaking = (minutes: number, act: () => unknown) =>
      atTime(world, Math.min(now, Date.parse(night.endedAt) + minutes * MINUTE), act);
    afterWaking(1, () => payNight(world, account, night));
    afterWaking(3, () => paySleepQuests(world, account, nights.slice(ago, ago + 7), timeZone));
    if (ago === 0) continue;
    if (dice.chance(0.8)) afterWaking(4, () => pay(world, account, "quest_report", day));
    if (dice.chance(0.7)) afterWaking(12, () => pay(world, account, "quest_checkin", day));
  }
}

/** Mina holds a night eraser that she bought three days ago. */
export function seedSup(world: World, { mina, jonas }: People): void {
  seedMornings(world, mina);
  seedMornings(world, jonas);
  atTime(world, world.now().getTime() - 3 * DAY, () => sellCard(world, mina, "night_erase"));
}
