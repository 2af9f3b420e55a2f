import { sum } from "@/lib/numbers/averages";
import { clamp } from "@/lib/numbers/clamp";
import { hhmm, minuteOfDay, minutesOf } from "@/lib/time/clockTime";
import { addCalendarDays, type DayKey } from "@/lib/time/dayKeys";
import { MINUTE, WEEK_DAYS } from "@/lib/time/durations";

import type { CaffeineEntry, CaffeineLog } from "./caffeineLog";
import { millilitres, plannedAmount, WATER_DEFAULT_ML } from "./lifeAmounts";
import { firstBlock, isRule, type LifeBlock, type LifePlan, type LifePlanKey, lifePlanKey } from "./lifePlan";
import { placeOf } from "./lifeSchedule";
import { blockKeys, dayKept, keepStreak, type LifeMark, type LifeTracker, logOf, marksOn } from "./lifeTracker";
import { along, blockDate, dayBoundary, planDay } from "./planDay";

const OVERDUE_GRACE_MIN = 30;

export type LifeRow = {
  /** The block's place in its plan. */
  index: number;
  key: string;
  block: LifeBlock;
  /** Null for a task. */
  rule: "waiting" | "kept" | "broken" | null;
  status: "pending" | LifeMark["status"];
  mark: LifeMark | null;
  overdue: boolean;
  next: boolean;
};

export type LifeToday = {
  stamp: DayKey;
  rows: LifeRow[];
  done: number;
  total: number;
  next: LifeRow | null;
  /** In millilitres; null for a plan without water. */
  water: { target: number; actual: number } | null;
  /** `last` and `cutoff` are clock times. */
  caffeine: { mg: number; last: string | null; cutoff: string | null; late: boolean };
  streak: number;
  /** Oldest first; `kept` is null for a day without marks. */
  week: { stamp: DayKey; kept: boolean | null }[];
};

export type LifeTodayAll = {
  plans: { plan: LifePlan; today: LifeToday }[];
  done: number;
  total: number;
  next: { key: LifePlanKey; row: LifeRow; at: Date } | null;
};

function drinksOn(day: DayKey, boundary: number, log: CaffeineLog | null, now: Date): CaffeineEntry[] {
  return (log?.entries ?? []).filter((entry) => {
    const at = Date.parse(entry.at);
    return planDay(at, boundary) === day && at <= now.getTime() + MINUTE;
  });
}

/** Where tea has a cut-off of its own, the caffeine cut-off is about the strong drinks alone. */
function drinksUnder(rule: LifeBlock, plan: LifePlan, drinks: CaffeineEntry[]): CaffeineEntry[] {
  const strongOnly = rule.kind === "caffeine_cutoff" && firstBlock(plan, "tea_cutoff");
  return strongOnly ? drinks.filter(({ drink }) => drink === "coffee" || drink === "energy") : drinks;
}

function dayRows(plan: LifePlan, marks: Record<string, LifeMark>, drinks: CaffeineEntry[], now: Date): LifeRow[] {
  const boundary = dayBoundary(plan);
  const placeAt = (instant: Date) => along(minuteOfDay(instant), boundary);
  const keys = blockKeys(plan);
  const ruleOf = (block: LifeBlock): LifeRow["rule"] => {
    const place = placeOf(block, boundary);
    if (drinksUnder(block, plan, drinks).some(({ at }) => placeAt(new Date(at)) > place)) return "broken";
    return placeAt(now) >= place ? "kept" : "waiting";
  };
  const rows = plan.blocks
    .map((block, index): Omit<LifeRow, "next"> => {
      const key = keys[index] ?? "";
      const rule = isRule(block) ? ruleOf(block) : null;
      const mark = rule ? null : (marks[key] ?? null);
      const overdue = !rule && !mark && placeAt(now) > placeOf(block, boundary) + OVERDUE_GRACE_MIN;
      return { index, key, block, rule, status: mark?.status ?? "pending", mark, overdue };
    })
    .sort((a, b) => placeOf(a.block, boundary) - placeOf(b.block, boundary));
  const next = rows.find(({ rule, mark, overdue }) => !rule && !mark && !overdue);
  return rows.map((row) => ({ ...row, next: row === next }));
}

function waterOf(rows: readonly LifeRow[]): LifeToday["water"] {
  const glasses = rows.filter(({ block }) => block.kind === "water");
  const ml = (block: LifeBlock, had?: number) => {
    const planned = plannedAmount(block);
    return millilitres(planned && { ...planned, amount: had ?? planned.amount }) ?? WATER_DEFAULT_ML;
  };
  if (glasses.length === 0) return null;
  return {
    target: sum(glasses.map(({ block }) => ml(block))),
    actual: sum(glasses.map(({ block, mark }) => (mark?.status === "done" ? ml(block, mark.amount) : 0))),
  };
}

/** How far one plan's day has got. */
export function lifeToday(plan: LifePlan, tracker: LifeTracker, caffeine: CaffeineLog | null, now: Date): LifeToday {
  const boundary = dayBoundary(plan);
  const stamp = planDay(now, boundary);
  const log = logOf(tracker, lifePlanKey(plan));
  const drinks = drinksOn(stamp, boundary, caffeine, now);
  const rows = dayRows(plan, marksOn(tracker, plan, stamp), drinks, now);
  const [latest] = drinks;
  const week = Array.from({ length: WEEK_DAYS }, (_, day) => addCalendarDays(stamp, day + 1 - WEEK_DAYS));
  return {
    stamp,
    rows,
    done: rows.filter(({ status }) => status === "done").length,
    total: rows.filter(({ rule }) => !rule).length,
    next: rows.find(({ next }) => next) ?? null,
    water: waterOf(rows),
    caffeine: {
      mg: sum(drinks.map(({ mg }) => mg)),
      last: latest ? hhmm(minuteOfDay(new Date(latest.at))) : null,
      cutoff: firstBlock(plan, "caffeine_cutoff")?.time ?? null,
      late: rows.some(({ block, rule }) => block.kind === "caffeine_cutoff" && rule === "broken"),
    },
    streak: keepStreak(log, stamp),
    week: week.map((day) => ({ stamp: day, kept: dayKept(log.days[day]) })),
  };
}

export function lifeTodayAll(
  plans: readonly LifePlan[],
  tracker: LifeTracker,
  caffeine: CaffeineLog | null,
  now: Date,
): LifeTodayAll {
  const days = plans.map((plan) => ({ plan, today: lifeToday(plan, tracker, caffeine, now) }));
  const nextRows = days.flatMap(({ plan, today: { next: row, stamp } }) =>
    row
      ? [{ key: lifePlanKey(plan), row, at: blockDate(stamp, minutesOf(row.block.time) ?? 0, dayBoundary(plan)) }]
      : [],
  );
  return {
    plans: days,
    done: sum(days.map(({ today }) => today.done)),
    total: sum(days.map(({ today }) => today.total)),
    next: nextRows.sort((a, b) => a.at.getTime() - b.at.getTime())[0] ?? null,
  };
}

/** Every task is ticked off: nothing less is worth a cheer. */
export function allTasksDone({ done, total }: Pick<LifeTodayAll, "done" | "total">): boolean {
  return total > 0 && done >= total;
}

/** The tasks that are due next, filled up with earlier ones towards the end of the day. */
export function upcomingRows(plan: LifePlan, today: LifeToday, now: Date, count = 3): LifeRow[] {
  const boundary = dayBoundary(plan);
  const tasks = today.rows.filter(({ rule }) => !rule);
  const past = tasks.filter(
    ({ block }) => placeOf(block, boundary) + OVERDUE_GRACE_MIN < along(minuteOfDay(now), boundary),
  );
  const first = clamp(past.length, 0, Math.max(0, tasks.length - count));
  return tasks.slice(first, first + count);
}
