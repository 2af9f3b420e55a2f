/*
 * Gives Mina two challenges, one finished and one running, and hands out gift boxes to her and
 * part of the crowd. Enrolments, payment and openings are placed on past afternoons, counted back
 * in nights from the world's present.
 */
import type { ChallengeEnrollment } from "@/lib/challenge/types";
import { HOUR } from "@/lib/time/durations";
import { eveningOf } from "@/testing/sampleNights";

import { grantBox, openBox } from "../boxes";
import { keepChallenges, payChallenges } from "../challenges";
import { atTime } from "../clock";
import type { Account, World } from "../world";
import { diceFor } from "./dice";
import type { People } from "./people";

const afternoonOf = (world: World, nightsAgo: number) =>
  new Date(eveningOf(world.now(), nightsAgo).getTime() + 17 * HOUR);

/** Seven nights finished and paid, and six of fourteen counted: the next night completes a week. */
export function seedChallenges(world: World, { mina }: People): void {
  const joined = (days: 7 | 14, nightsAgo: number): ChallengeEnrollment => ({
    days,
    startedAt: afternoonOf(world, nightsAgo).toISOString(),
    timeZone: mina.timeZone,
  });
  // Joined on the afternoon before the night five nights ago, so nights 5 down to 0 make the six
  // that count.
  const running = joined(14, 5);
  Object.assign(mina.profile, {
    enrolledDays: running.days,
    enrolledAt: running.startedAt,
    challengeTimeZone: running.timeZone,
    challengeEnrollments: [joined(7, 22), running],
  });
  keepChallenges(world, mina);
  // The seven nights are those from 22 to 16 nights ago. The last of them ended on the morning of
  // this very day, so the payment follows it by hours.
  atTime(world, afternoonOf(world, 15), () => payChallenges(world, mina));
}

function meet(world: World, account: Account, occasion: string, nightsAgo: number): void {
  // The box is granted inside the callback, so that granting and opening fall at the same past
  // moment.
  atTime(world, afternoonOf(world, nightsAgo), () => openBox(world, account, grantBox(account, "gift", occasion)));
}

export function seedCompanions(world: World, { mina, crowd }: People): void {
  // The occasions decide the draw: a rare one, a common one, and a legendary one still sealed.
  meet(world, mina, "autumn", 18);
  meet(world, mina, "spring", 9);
  grantBox(mina, "battle", "may");
  const dice = diceFor("Companions of the crowd");
  for (const account of crowd) if (dice.chance(0.6)) meet(world, account, "welcome", dice.whole(3, 14));
}
