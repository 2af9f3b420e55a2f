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
export type Conversation = { turns: readonly Turn[]; answers: RecipeAnswers };

export const NEW_CONVERSATION: Conversation = { turns: [], answers: FIRST_ANSWERS };

/** The conversation, which only moves forward. */
export function useRecipeChat({ turns, answers }: Conversation, change: (patch: Partial<Conversation>) => void) {
  const { t } = useI18n();
  const stage: ChatStage = turns.at(-1)?.stage ?? "start";

  return {
    stage,
    turns,
    answers,
    answer: (patch: Partial<RecipeAnswers>) => change({ answers: { ...answers, ...patch } }),
    say: (said: string, next: LaterStage, reply: TextKey = QUESTIONS[next]) =>
      change({ turns: [...turns, { said, reply: t(reply, { value0: RECIPE_TAG_MAX }), stage: next }] }),
    restart: () => change(NEW_CONVERSATION),
  };
}
