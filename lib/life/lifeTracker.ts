import * as json from "@/lib/json/readers";
import { addCalendarDays, daysInARow, type DayKey, dayStamp } from "@/lib/time/dayKeys";

import {
  isRule,
  LIFE_MAX_AMOUNT,
  LIFE_PLAN_KEYS,
  type LifePlan,
  type LifePlanKey,
  lifePlanKey,
  readClockText,
} from "./lifePlan";
import { dayBoundary, planDay } from "./planDay";

const TRACKER_KEEP_DAYS = 60;
const KEEP_SHARE = 0.6;
const MAX_TOTAL = 48;

export type LifeMark = {
  status: "done" | "skipped";
  /** In the block's own unit. */
  amount?: number;
  /** The clock time at which the block was done. */
  time?: string;
  /** The time of the entries that the mark added to the caffeine log; they go when it is taken back. */
  caffeineAt?: string;
};
/** `total` is the number of tasks that the plan had on that day. */
export type LifeDay = { marks: Record<string, LifeMark>; total: number };
export type LifeLog = { days: Record<DayKey, LifeDay> };
export type LifeTracker = {
  plans: Partial<Record<LifePlanKey, LifeLog>>;
  reminders: boolean;
  /** Reminders for every block, not only for the key blocks. */
  allReminders?: boolean;
};

export const emptyTracker: LifeTracker = { plans: {}, reminders: false };

export function logOf(tracker: LifeTracker, key: LifePlanKey): LifeLog {
  return tracker.plans[key] ?? { days: {} };
}

/** One key for the marks of each block, in their order. */
export function blockKeys({ blocks }: LifePlan): string[] {
  const seen = new Map<string, number>();
  return blocks.map(({ kind, item = "-" }) => {
    const name = `${kind}.${item}`;
    const earlier = seen.get(name) ?? 0;
    seen.set(name, earlier + 1);
    return `${name}.${earlier}`;
  });
}

/** Whether enough of a day's blocks were done; null for a day without marks. */
export function dayKept(day: LifeDay | undefined): boolean | null {
  const marks = Object.values(day?.marks ?? {});
  if (!day || marks.length === 0) return null;
  const done = marks.filter(({ status }) => status === "done").length;
  const skipped = marks.length - done;
  return done >= 1 && done / Math.max(1, day.total - skipped) >= KEEP_SHARE;
}

/** Kept days in a row; a today that isn't finished yet doesn't end them. */
export function keepStreak({ days }: LifeLog, today: DayKey): number {
  const last = dayKept(days[today]) ? today : addCalendarDays(today, -1);
  return Math.min(
    TRACKER_KEEP_DAYS,
    daysInARow(last, (day) => dayKept(days[day]) === true),
  );
}

export function marksOn(tracker: LifeTracker, plan: LifePlan, day: DayKey): LifeDay["marks"] {
  return logOf(tracker, lifePlanKey(plan)).days[day]?.marks ?? {};
}

export function markOf(tracker: LifeTracker, plan: LifePlan, index: number, now: Date): LifeMark | null {
  const key = blockKeys(plan)[index];
  return (key && marksOn(tracker, plan, planDay(now, dayBoundary(plan)))[key]) || null;
}

/** Marks a block on the plan's day of `now`; null takes its mark back. */
export function setMark(
  tracker: LifeTracker,
  plan: LifePlan,
  index: number,
  mark: LifeMark | null,
  now: Date,
): LifeTracker {
  const [block, key] = [plan.blocks[index], blockKeys(plan)[index]];
  if (!block || !key || isRule(block)) return tracker;
  const stamp = planDay(now, dayBoundary(plan));
  const marks = { ...marksOn(tracker, plan, stamp) };
  if (mark) marks[key] = mark;
  else delete marks[key];
  const total = plan.blocks.filter((other) => !isRule(other)).length;
  const planKey = lifePlanKey(plan);
  const days = { ...logOf(tracker, planKey).days, [stamp]: { marks, total } };
  return pruneTracker({ ...tracker, plans: { ...tracker.plans, [planKey]: { days } } }, now);
}

function withDaysFrom(oldest: DayKey, plans: LifeTracker["plans"]): LifeTracker["plans"] {
  return Object.fromEntries(
    LIFE_PLAN_KEYS.flatMap((key) => {
      const days = Object.entries(plans[key]?.days ?? {}).filter(([day]) => day >= oldest);
      return days.length > 0 ? [[key, { days: Object.fromEntries(days) }] as const] : [];
    }),
  );
}

export function pruneTracker(tracker: LifeTracker, now: Date): LifeTracker {
  return { ...tracker, plans: withDaysFrom(addCalendarDays(dayStamp(now), -TRACKER_KEEP_DAYS), tracker.plans) };
}

export function forgetPlan(tracker: LifeTracker, key: LifePlanKey): LifeTracker {
  const { [key]: forgotten, ...plans } = tracker.plans;
  return forgotten ? { ...tracker, plans } : tracker;
}

/** Hands a plan's days on to its successor, which keeps the days it has already. */
export function movePlan(tracker: LifeTracker, from: LifePlanKey, to: LifePlanKey): LifeTracker {
  if (from === to || !tracker.plans[from]) return tracker;
  const days = { ...logOf(tracker, from).days, ...logOf(tracker, to).days };
  return forgetPlan({ ...tracker, plans: { ...tracker.plans, [to]: { days } } }, from);
}

const readMark = json.map(
  json.object<LifeMark>({
    status: json.oneOf(["done", "skipped"]),
    amount: json.or(json.between(1, LIFE_MAX_AMOUNT, json.integer), undefined),
    time: json.or(readClockText, undefined),
    caffeineAt: json.or(json.instant, undefined),
  }),
  (mark): LifeMark => (mark.status === "done" ? mark : { status: "skipped", caffeineAt: mark.caffeineAt }),
);

const readDay = json.map(
  json.object<LifeDay>({
    marks: json.or(json.goodEntries(readMark, json.matching(/^[a-z_]{1,24}\.[a-z0-9_-]{1,32}\.\d{1,2}$/)), {}),
    total: json.or(json.between(0, MAX_TOTAL, json.integer), 0),
  }),
  ({ marks, total }) => ({ marks, total: Math.max(total, Object.keys(marks).length) }),
);

const readLog = json.object<LifeLog>({ days: json.goodEntries(readDay, json.dayKey) });

export const readTracker = json.object<LifeTracker>({
  plans: json.map(json.or(json.goodEntries(readLog), {}), (plans) => withDaysFrom("", plans)),
  reminders: json.flag,
  allReminders: json.or(json.oneOf([true]), undefined),
});
