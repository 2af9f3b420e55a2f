/*
 * Fills the habit logs on Mina's and Jonas's phones with answers made up from their nights. Each
 * night is measured against the person's mean score, and the distance steers both the rating and
 * the odds of owning up to a habit. The wallet's bookings decide the latest mornings, so the
 * rewards must be seeded first.
 */
import { answerQuestion } from "@/lib/habits/answers";
import { finishCheckIn } from "@/lib/habits/checkIn";
import { questionsFor } from "@/lib/habits/dailyQuestions";
import { emptyHabits, type HabitDay, HABITS_KEEP_DAYS, type Habits, type Rating } from "@/lib/habits/habits";
import { questionOptions } from "@/lib/habits/questions";
import type { SleepSummary } from "@/lib/night/types";
import { mean } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";
import { dayStamp } from "@/lib/time/dayKeys";

import { isBooked } from "../ledger";
import { habitsOnPhone } from "../samplePhones";
import type { Account, World } from "../world";
import { diceFor } from "./dice";
import { SHARE_OF_YES } from "./insights";
import { type People, wholeNights } from "./people";
import { PAID_NIGHTS } from "./sup";

/** What somebody says after a night, asked as the app would ask. */
function checkInAfter(night: SleepSummary, usual: number, log: Habits, day: string): HabitDay {
  const dice = diceFor(`check-in:${night.sessionId}`);
  const better = night.score - usual;
  // Seven points move the rating by one, and one time in four it drops by one more. With a usual
  // score of 80, a 90 gives 5 or 4; a 60 gives 1 either way, because of the clamp.
  const rating = clamp(4 + Math.round(better / 7) - (dice.chance(0.25) ? 1 : 0), 1, 5) as Rating;
  const energy = rating >= 5 ? "high" : rating >= 3 ? "ok" : "low";
  const answered = questionsFor(log, [night], day).reduce((entry: HabitDay, id) => {
    const answer = dice.chance(SHARE_OF_YES[id][better >= 0 ? 0 : 1]) ? "yes" : "no";
    return answerQuestion(entry, id, questionOptions(id).indexOf(answer));
  }, {});
  return finishCheckIn({ ...answered, rating, energy });
}

/** The mornings whose reward the wallet shows, and most of those before them. The latest is left to be answered. */
function checkInsOf(account: Account): Habits {
  const dice = diceFor(`${account.displayName}'s check-ins`);
  const nights = wholeNights(account).slice(0, HABITS_KEEP_DAYS);
  const usual = mean(nights.map(({ score }) => score)) ?? 0;
  // The entries are numbered before they are reversed, so 0 still means the newest night while the
  // log grows from the oldest. That way questionsFor sees only earlier days.
  return [...nights.entries()].reverse().reduce((log, [ago, night]) => {
    const day = dayStamp(night.endedAt, account.timeZone);
    // Recent mornings follow the ledger, so that log and wallet agree; the dice are thrown only
    // for older ones.
    const answered = ago < PAID_NIGHTS ? isBooked(account, "quest_checkin", day) : dice.chance(0.7);
    return answered ? { ...log, days: { ...log.days, [day]: checkInAfter(night, usual, log, day) } } : log;
  }, emptyHabits());
}

export function seedCheckIns(_world: World, { mina, jonas }: People): void {
  for (const account of [mina, jonas]) Object.assign(habitsOnPhone(account), checkInsOf(account));
}
