import type { QuestionId } from "@/lib/habits/questions";

export type LessonId =
  "duration" | "immunity" | "caffeine" | "alcohol" | "light" | "regularity" | "temperature" | "exercise" | "nap";

export type Lesson = {
  id: LessonId;
  /** The check-in question whose "yes" brings the lesson forward. */
  topic?: QuestionId;
  /** Whether the quiz statement is true. */
  answer: boolean;
  source: string;
};

/** The order gives each lesson its number. */
export const LESSONS: readonly [Lesson, ...Lesson[]] = [
  { id: "duration", answer: false, source: "Van Dongen, Maislin, Mullington & Dinges, Sleep, 2003" },
  { id: "immunity", answer: true, source: "Prather, Janicki-Deverts, Hall & Cohen, Sleep, 2015" },
  {
    id: "caffeine",
    topic: "caffeine",
    answer: false,
    source: "Drake, Roehrs, Shambroom & Roth, J Clin Sleep Med, 2013",
  },
  {
    id: "alcohol",
    topic: "alcohol",
    answer: false,
    source: "Ebrahim, Shapiro, Williams & Fenwick, Alcohol Clin Exp Res, 2013",
  },
  { id: "light", topic: "screen", answer: true, source: "Chang, Aeschbach, Duffy & Czeisler, PNAS, 2015" },
  { id: "regularity", answer: false, source: "Windred et al., Sleep, 2024" },
  { id: "temperature", topic: "warmRoom", answer: true, source: "Okamoto-Mizuno & Mizuno, J Physiol Anthropol, 2012" },
  { id: "exercise", topic: "exercise", answer: true, source: "Stutz et al., Sports Medicine, 2019" },
  { id: "nap", topic: "nap", answer: true, source: "Brooks & Lack, Sleep, 2006" },
];
