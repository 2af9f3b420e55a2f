import { HOUR } from "@/lib/time/durations";

import { nightsOf } from "../accountNights";
import { atTime } from "../clock";
import { inviteCodeOf } from "../inviteCode";
import { acceptInvite, payInvite } from "../invites";
import type { World } from "../world";
import type { People } from "./people";

/** How many nights each of Mina's friends has slept since joining. */
const NIGHTS_SINCE = [9, 2, 0];

/** Mina has invited three of the crowd: one has earned her both rewards, one is on the way, one has just come. */
export function seedInvites(world: World, { mina, crowd }: People): void {
  crowd.slice(0, NIGHTS_SINCE.length).forEach((friend, place) => {
    const nights = nightsOf(friend);
    const count = NIGHTS_SINCE[place] ?? 0;
    const first = nights[count - 1];
    const joinedAt = first ? Date.parse(first.startedAt) - HOUR : world.now();
    atTime(world, joinedAt, () => acceptInvite(world, friend, inviteCodeOf(mina)));
    // Long enough ago to stand apart from this morning's rewards.
    atTime(world, nights[Math.min(3, count)]?.endedAt ?? joinedAt, () => payInvite(world, friend));
  });
}
