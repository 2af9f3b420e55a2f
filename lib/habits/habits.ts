import * as json from "@/lib/json/readers";
import { addCalendarDays, type DayKey } from "@/lib/time/dayKeys";

import { type Answer, QUESTION_CHOICES, QUESTION_IDS, type QuestionId } from "./questions";

export const HOME_HABITS_KEY = "zevivu.home.habits.v1";
export const HABITS_KEEP_DAYS = 60;
/** Days in a row on which the check-in may be waved away before it stops opening by itself. */
export const CHECK_IN_DISMISS_LIMIT = 3;

export const RATINGS = [1, 2, 3, 4, 5] as const;
export const ENERGIES = ["high", "ok", "low"] as const;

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

export function emptyHabits(): Habits {
  return { days: {} };
}

const readDismissals = json.object({
  lastDismissed: json.dayForm,
  consecutiveDismissals: json.between(1, CHECK_IN_DISMISS_LIMIT, json.integer),
});

function readPrompt(value: unknown): CheckInPrompt {
  return { enabled: json.field("enabled", json.boolean)(value), ...json.or(readDismissals, null)(value) };
}

const readAnswer = json.or(json.oneOf<Answer>(["yes", "no"]), null);
const readTicks = json.rows(json.matching(/^[a-z]{2,16}$/));

function readDay(stored: unknown): HabitDay {
  const value = json.fields(stored);
  const givenAnswers = json.fieldsOf(value.answers);
  const givenChoices = json.fieldsOf(value.choices);
  const answers: HabitDay["answers"] = {};
  const choices: HabitDay["choices"] = {};
  for (const id of QUESTION_IDS) {
    const answer = readAnswer(givenAnswers[id]);
    if (!answer) continue;
    answers[id] = answer;
    const choice = givenChoices[id];
    if (typeof choice === "number" && QUESTION_CHOICES[id]?.[choice] === answer) choices[id] = choice;
  }
  const ticks = [...new Set(readTicks(value.ticks))];
  const rating = json.or(json.oneOf(RATINGS), null)(value.rating);
  const energy = json.or(json.oneOf(ENERGIES), null)(value.energy);
  const day: HabitDay = {
    ...(rating && { rating }),
    ...(energy && { energy }),
    ...(value.checkedIn === true && { checkedIn: true }),
    ...(ticks.length > 0 && { ticks }),
    ...(Object.keys(answers).length > 0 && { answers }),
    ...(Object.keys(choices).length > 0 && { choices }),
  };
  return Object.keys(day).length > 0 ? day : json.malformed("a day with an entry");
}

const readHabits = json.object<Habits>({
  days: json.goodEntries(readDay, json.dayForm),
  checkInPrompt: json.or(readPrompt, undefined),
});

/** Keeps what can be read of a stored log, field by field. */
export function parseHabits(text: string | null): Habits {
  return json.parseOr(text, readHabits, emptyHabits());
}

/** Forgets the days before the last `keepDays`. */
export function pruneHabits(log: Habits, today: DayKey, keepDays = HABITS_KEEP_DAYS): Habits {
  const first = addCalendarDays(today, 1 - keepDays);
  return { ...log, days: Object.fromEntries(Object.entries(log.days).filter(([day]) => day >= first)) };
}

export function updateDay(log: Habits, day: DayKey, edit: (entry: HabitDay) => HabitDay): Habits {
  return { ...log, days: { ...log.days, [day]: edit(log.days[day] ?? {}) } };
}

export function toggleTick(day: HabitDay, step: string): HabitDay {
  const { ticks = [] } = day;
  return { ...day, ticks: ticks.includes(step) ? ticks.filter((one) => one !== step) : [...ticks, step] };
}
