export type Answer = "yes" | "no";

/** The order decides ties and how the questions take turns. */
export const QUESTION_IDS = [
  "woke",
  "screen",
  "caffeine",
  "alcohol",
  "exercise",
  "stress",
  "nap",
  "lateMeal",
  "warmRoom",
  "water",
] as const;

export type QuestionId = (typeof QUESTION_IDS)[number];

/** What each of a question's three options is kept as; the other questions are answered yes or no. */
export const QUESTION_CHOICES: Partial<Record<QuestionId, readonly [Answer, Answer, Answer]>> = {
  woke: ["no", "yes", "yes"],
  screen: ["no", "no", "yes"],
  exercise: ["no", "yes", "yes"],
  stress: ["no", "no", "yes"],
  nap: ["no", "no", "yes"],
  warmRoom: ["no", "no", "yes"],
  water: ["no", "no", "yes"],
};

const YES_NO: readonly Answer[] = ["yes", "no"];

export function questionOptions(id: QuestionId): readonly Answer[] {
  return QUESTION_CHOICES[id] ?? YES_NO;
}
