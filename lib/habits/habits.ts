import { dayStamp, addCalendarDays, type DayKey } from "@/lib/time/dayKeys";
import { HOUR } from "@/lib/time/durations";

import { type Answer, QUESTION_CHOICES, QUESTION_IDS, type QuestionId } from "./questions";

/** Whoever is still up at four in the morning is still in the evening before. */
const EVENING_OVER = 5 * HOUR;

export const HOME_HABITS_KEY = "zevivu.home.habits.v1";
export const HABITS_KEEP_DAYS = 60;
/** Days in a row on which the check-in may be waved away before it stops opening by itself. */
export const CHECK_IN_DISMISS_LIMIT = 3;

const RATINGS = [1, 2, 3, 4, 5] as const;
const ENERGIES = ["high", "ok", "low"] as const;

export type Rating = (typeof RATINGS)[number];
export type Energy = (typeof ENERGIES)[number];

export type HabitDay = {
  rating?: Rating;
  energy?: Energy;
  /** The check-in was finished. */
  checkedIn?: true;
  /** Steps of the bedtime plan that were ticked this evening, in that order. */
  ticks?: string[];
  answers?: Partial<Record<QuestionId, Answer>>;
  /** Which of three options an answer stands for. */
  choices?: Partial<Record<QuestionId, number>>;
};

/** Whether the check-in opens by itself in the morning; the last two stand together or not at all. */
export type CheckInPrompt = { enabled: boolean; lastDismissed?: DayKey; consecutiveDismissals?: number };

/** What one person told the app, day by day. */
export type Habits = { days: Record<DayKey, HabitDay>; checkInPrompt?: CheckInPrompt };

export const addDays = addCalendarDays;

/** The evening that a moment belongs to. */
export function nightStamp(instant: Date | number): DayKey {
  return dayStamp(Number(instant) - EVENING_OVER);
}

export function emptyHabits(): Habits {
  return { days: {} };
}

type Row = Partial<Record<string, unknown>>;

function isRow(value: unknown): value is Row {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

function hasDayForm(text: unknown): text is DayKey {
  return typeof text === "string" && /^\d{4}-\d{2}-\d{2}$/.test(text);
}

function oneOf<T>(allowed: readonly T[], value: unknown): T | undefined {
  return allowed.find((one) => one === value);
}

function parsePrompt(value: unknown): CheckInPrompt | undefined {
  if (!isRow(value) || typeof value.enabled !== "boolean") return undefined;
  const { enabled, lastDismissed, consecutiveDismissals: count } = value;
  const counted = typeof count === "number" && Number.isInteger(count) && count >= 1 && count <= CHECK_IN_DISMISS_LIMIT;
  return hasDayForm(lastDismissed) && counted ? { enabled, lastDismissed, consecutiveDismissals: count } : { enabled };
}

function parseTicks(value: unknown): string[] {
  const steps = Array.isArray(value) ? value : [];
  return [...new Set(steps.filter((step): step is string => typeof step === "string" && /^[a-z]{2,16}$/.test(step)))];
}

function parseDay(value: unknown): HabitDay | null {
  if (!isRow(value)) return null;
  const givenAnswers = isRow(value.answers) ? value.answers : {};
  const givenChoices = isRow(value.choices) ? value.choices : {};
  const answers: HabitDay["answers"] = {};
  const choices: HabitDay["choices"] = {};
  for (const id of QUESTION_IDS) {
    const answer = oneOf<Answer>(["yes", "no"], givenAnswers[id]);
    if (!answer) continue;
    answers[id] = answer;
    const choice = givenChoices[id];
    if (typeof choice === "number" && QUESTION_CHOICES[id]?.[choice] === answer) choices[id] = choice;
  }
  const ticks = parseTicks(value.ticks);
  const rating = oneOf(RATINGS, value.rating);
  const energy = oneOf(ENERGIES, value.energy);
  const day: HabitDay = {
    ...(rating && { rating }),
    ...(energy && { energy }),
    ...(value.checkedIn === true && { checkedIn: true }),
    ...(ticks.length > 0 && { ticks }),
    ...(Object.keys(answers).length > 0 && { answers }),
    ...(Object.keys(choices).length > 0 && { choices }),
  };
  return Object.keys(day).length > 0 ? day : null;
}

/** Keeps what can be read of a stored log, field by field. */
export function parseHabits(text: string | null): Habits {
  let stored: unknown;
  try {
    stored = JSON.parse(text ?? "null");
  } catch {
    return emptyHabits();
  }
  if (!isRow(stored) || !isRow(stored.days)) return emptyHabits();
  const log = emptyHabits();
  const checkInPrompt = parsePrompt(stored.checkInPrompt);
  if (checkInPrompt) log.checkInPrompt = checkInPrompt;
  for (const [key, value] of Object.entries(stored.days)) {
    const day = hasDayForm(key) ? parseDay(value) : null;
    if (day) log.days[key] = day;
  }
  return log;
}

/** Forgets the days before the last `keepDays`. */
export function pruneHabits(log: Habits, today: DayKey, keepDays = HABITS_KEEP_DAYS): Habits {
  const first = addDays(today, 1 - keepDays);
  return { ...log, days: Object.fromEntries(Object.entries(log.days).filter(([day]) => day >= first)) };
}

export function updateDay(log: Habits, day: DayKey, edit: (entry: HabitDay) => HabitDay): Habits {
  return { ...log, days: { ...log.days, [day]: edit(log.days[day] ?? {}) } };
}

export function toggleTick(day: HabitDay, step: string): HabitDay {
  const { ticks = [] } = day;
  return { ...day, ticks: ticks.includes(step) ? ticks.filter((one) => one !== step) : [...ticks, step] };
}
