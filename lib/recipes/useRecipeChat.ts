import { useState } from "react";

import { useI18n } from "@/i18n/language";
import type { TextKey } from "@/i18n/translate";

import { RECIPE_TAG_MAX } from "./draft";
import { FIRST_ANSWERS } from "./editorOptions";
import type { RecipeAnswers } from "./generateRecipe";

/** What the companion says on coming to each stage. */
const QUESTIONS = {
  aiGoal: "rcpxAiGoalAsk",
  aiWindow: "rcpxAiWindowAsk",
  aiPrefer: "rcpxAiPreferAsk",
  aiBreath: "rcpxAiBreathAsk",
  steps: "rcpxStepsAsk",
  breath: "rcpxBreathAsk",
  sound: "rcpxSoundAsk",
  name: "rcpxNameAsk",
  tags: "rcpxTagsAsk",
  note: "rcpxNoteAsk",
  done: "rcpxDone",
} as const;

type LaterStage = keyof typeof QUESTIONS;
export type ChatStage = "start" | LaterStage;
export type RecipeChatScript = ReturnType<typeof useRecipeChat>;

type Turn = { said?: string; reply: string; stage: LaterStage };

/** The conversation, which only moves forward. With a recipe that is `finished` already, it opens at its end. */
export function useRecipeChat(finished: boolean) {
  const { t } = useI18n();
  const [turns, setTurns] = useState<Turn[]>(finished ? [{ reply: t(QUESTIONS.done), stage: "done" }] : []);
  const [answers, setAnswers] = useState(FIRST_ANSWERS);
  const stage: ChatStage = turns.at(-1)?.stage ?? "start";

  return {
    stage,
    turns,
    answers,
    answer: (patch: Partial<RecipeAnswers>) => setAnswers({ ...answers, ...patch }),
    say: (said: string, next: LaterStage, reply: TextKey = QUESTIONS[next]) =>
      setTurns([...turns, { said, reply: t(reply, { value0: RECIPE_TAG_MAX }), stage: next }]),
    restart: () => {
      setTurns([]);
      setAnswers(FIRST_ANSWERS);
    },
  };
}
