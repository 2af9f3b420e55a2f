import type { HabitSignals } from "@/lib/habits/signals";
import type { LifePlan } from "@/lib/life/lifePlan";
import { insertStep } from "@/lib/plan/bedtimePlan";

import type { RecipeDraft } from "./draft";
import { FIRST_ANSWERS } from "./editorOptions";
import { generateRecipe, type RecipeAnswers } from "./generateRecipe";
import { draftFromTemplate, type RecipeTemplateId } from "./templates";
import { type Conversation, NEW_CONVERSATION } from "./useRecipeChat";
import { defaultTitleStyle } from "./wording";

/** All that the user has put into the editor. It is never stored. */
export type Workbench = {
  view: "chat" | "form";
  draft: RecipeDraft;
  template: RecipeTemplateId | null;
  answers: RecipeAnswers;
  life: LifePlan | null;
  /** The plan that the address held last, as text. */
  sentLife: string | null;
  conversation: Conversation;
};

export function newWorkbench(step: unknown): Workbench {
  const draft = draftFromTemplate("quickSleep");
  const items = typeof step === "string" ? insertStep(draft.items, step) : draft.items;
  return {
    view: "chat",
    draft: { ...draft, items },
    template: "quickSleep",
    answers: FIRST_ANSWERS,
    life: null,
    sentLife: null,
    conversation: NEW_CONVERSATION,
  };
}

export function generatedDraft(answers: RecipeAnswers, signals: HabitSignals): RecipeDraft {
  const { reasons, ...routine } = generateRecipe(answers, signals);
  return {
    ...routine,
    titleTpl: { id: defaultTitleStyle(routine) },
    noteTpl: reasons.includes("screen") ? ["ai_signals", "phone_far"] : ["ai_signals"],
    generated: true,
  };
}
