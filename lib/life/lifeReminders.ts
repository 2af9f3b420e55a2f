import { LIFE_REMINDER_PREFIX } from "@/lib/app/noticePrefixes";
import { hhmm, minuteOfDay, minutesOf } from "@/lib/time/clockTime";
import { addCalendarDays, dayStamp } from "@/lib/time/dayKeys";
import { HOUR } from "@/lib/time/durations";

import { isKeyBlock, type LifeBlock, type LifePlan } from "./lifePlan";
import { blockKeys, type LifeTracker, marksOn } from "./lifeTracker";
import { blockDate, dayBoundary, planDay } from "./planDay";

const REMINDER_HORIZON_MS = 48 * HOUR;
const REMINDER_MAX = 24;
const REMINDER_DAILY_KEY = 4;
const REMINDER_DAILY_ALL = 8;

export type LifeReminder = { identifier: string; date: Date; block: LifeBlock };

/** The alarm and the bedtime reminder see to the two ends of the day. */
function isReminded(block: LifeBlock, { allReminders }: LifeTracker): boolean {
  return block.kind !== "wake" && block.kind !== "winddown" && (allReminders === true || isKeyBlock(block));
}

function proposals(plan: LifePlan, tracker: LifeTracker, now: Date): (LifeReminder & { marked: boolean })[] {
  const boundary = dayBoundary(plan);
  const keys = blockKeys(plan);
  const days = [0, 1, 2].map((ahead) => addCalendarDays(planDay(now, boundary), ahead));
  return days.flatMap((day) =>
    plan.blocks.flatMap((block, index) => {
      const minute = minutesOf(block.time);
      if (minute === null || !isReminded(block, tracker)) return [];
      const date = blockDate(day, minute, boundary);
      if (date <= now || date.getTime() > now.getTime() + REMINDER_HORIZON_MS) return [];
      const identifier = `${LIFE_REMINDER_PREFIX}${dayStamp(date)}T${hhmm(minuteOfDay(date))}.${block.kind}`;
      return [{ identifier, date, block, marked: (keys[index] ?? "") in marksOn(tracker, plan, day) }];
    }),
  );
}

/** The notices of the next two days. Plans that share a block share its notice, and a mark on either drops it. */
export function planLifeReminders(
  plans: readonly LifePlan[],
  tracker: LifeTracker,
  now: Date,
  recording: boolean,
): LifeReminder[] {
  if (!tracker.reminders || recording) return [];
  const proposed = plans.flatMap((plan) => proposals(plan, tracker, now));
  const wanted = proposed
    .filter((reminder) => {
      const shared = proposed.filter(({ identifier }) => identifier === reminder.identifier);
      return shared[0] === reminder && !shared.some(({ marked }) => marked);
    })
    .sort((a, b) => a.date.getTime() - b.date.getTime() || a.identifier.localeCompare(b.identifier));
  const daily = tracker.allReminders ? REMINDER_DAILY_ALL : REMINDER_DAILY_KEY;
  const dates = wanted.map(({ date }) => dayStamp(date));
  return wanted.filter(({ date }, place) => place - dates.indexOf(dayStamp(date)) < daily).slice(0, REMINDER_MAX);
}
