import type { HabitDay } from "./habits";
import { QUESTION_CHOICES, type QuestionId, questionOptions } from "./questions";

export function answerQuestion(day: HabitDay, id: QuestionId, option: number): HabitDay {
  const answer = questionOptions(id)[option];
  if (!answer) return day;
  const answers = { ...day.answers, [id]: answer };
  return QUESTION_CHOICES[id] ? { ...day, answers, choices: { ...day.choices, [id]: option } } : { ...day, answers };
}

/** The option to show as picked; null when the question isn't answered. */
export function pickedOption(day: HabitDay | undefined, id: QuestionId): number | null {
  const answer = day?.answers?.[id];
  if (!answer) return null;
  const options = questionOptions(id);
  const choice = QUESTION_CHOICES[id] ? day.choices?.[id] : undefined;
  return choice !== undefined && options[choice] === answer ? choice : options.indexOf(answer);
}
