import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";
import { testServer } from "@/testing/testServer";

import { keepNight } from "./accountNights";
import { inviteCodeOf } from "./inviteCode";
import { acceptInvite } from "./invites";
import { isBooked } from "./ledger";
import { addAccount } from "./world";

test("three nights earn an invited friend the reward, three try-outs don't", () => {
  const { world } = testServer(undefined, "2026-03-01T12:00");
  const [inviter, friend] = [addAccount(world), addAccount(world)];
  acceptInvite(world, friend, inviteCodeOf(inviter));
  const rewardedAfter = (hours: number) => {
    for (const day of [2, 3, 4]) {
      const endedAt = new Date(2026, 2, day, hours < 1 ? 15 : 7).toISOString();
      keepNight(world, friend, testNight(endedAt, { durationMs: hours * HOUR, sleepMs: hours * HOUR }));
    }
    return isBooked(friend, "invited_app_experience", "once");
  };
  expect([rewardedAfter(0.1), rewardedAfter(8)]).toEqual([false, true]);
});
