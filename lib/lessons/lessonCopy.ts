import type { TranslationKey } from "@/i18n/translate";

import type { LessonId } from "./lessons";

/** `fact` is the quiz statement, `key` the key point, `why` what explains the answer. */
type LessonCopy = Record<"title" | "body" | "fact" | "key" | "why", TranslationKey>;

function copyOf(name: Capitalize<LessonId>): LessonCopy {
  return {
    title: `lesson${name}Title`,
    body: `lesson${name}Body`,
    fact: `lesson${name}Fact`,
    key: `lesson${name}Key`,
    why: `lesson${name}Why`,
  };
}

export const LESSON_COPY: Record<LessonId, LessonCopy> = {
  duration: copyOf("Duration"),
  immunity: copyOf("Immunity"),
  caffeine: copyOf("Caffeine"),
  alcohol: copyOf("Alcohol"),
  light: copyOf("Light"),
  regularity: copyOf("Regularity"),
  temperature: copyOf("Temperature"),
  exercise: copyOf("Exercise"),
  nap: copyOf("Nap"),
};
