import { router } from "expo-router";
import { useState } from "react";

import { useKeptState } from "@/lib/account/keptState";
import { useSignedIn } from "@/lib/account/useSignedIn";
import type { Href } from "@/lib/app/navigation";
import { type LifePlan, lifePlanFromParam } from "@/lib/life/lifePlan";
import { useApp } from "@/lib/night/app";
import { PLAN_LIMIT } from "@/lib/plan/bedtimePlan";
import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";
import { useBedtime } from "@/lib/plan/useBedtime";

import {
  draftProblems,
  editDraft,
  PUBLISH_MIN_NIGHTS,
  recentNightDays,
  type RecipeDraft,
  withFittingTitle,
} from "./draft";
import type { RecipeAnswers } from "./generateRecipe";
import { draftFromRecipe } from "./ownRecipes";
import { draftFromTemplate, type RecipeTemplateId } from "./templates";
import { useEditableRecipe } from "./useEditableRecipe";
import { editorRoute } from "./recipeRoutes";
import { type Conversation, NEW_CONVERSATION } from "./useRecipeChat";
import { useRecipeFlows } from "./useRecipeFlows";
import { generatedDraft, newWorkbench, type Workbench } from "./workbench";

type EditorParameters = Partial<Record<"id" | "step" | "life", string | string[]>>;
export type RecipeEditor = ReturnType<typeof useRecipeEditor>;

/** The one draft that the chat and the form work on, and all that can be done with it. */
export function useRecipeEditor(parameters: EditorParameters) {
  const signedIn = useSignedIn() !== null;
  const { nights, historyKnown } = useApp();
  const plan = useBedtimePlan();
  const bedtime = useBedtime();
  const [openedAt] = useState(Date.now);
  const { bench, change, converse, settle, address, ...source } = useWorkbench(parameters);
  const draft = withFittingTitle(bench.draft);
  const problems = draftProblems(draft, PLAN_LIMIT);
  const { clearMessage, ...flows } = useRecipeFlows(
    { bench, settle, address, edited: source.edited.recipe },
    problems.length === 0,
    plan,
  );

  const rework = (patch: Partial<Workbench>) => {
    clearMessage();
    change(patch);
  };
  const removeLife = () => {
    change({ life: null });
    // Or the same plan, sent here again, would be no change of the parameter.
    router.setParams({ life: undefined });
  };

  return {
    ...bench,
    ...source,
    ...flows,
    draft,
    bedtime,
    problems,
    signedIn,
    ready: !source.editId || source.edited.recipe !== null,
    nightsMissing: signedIn && historyKnown ? Math.max(0, PUBLISH_MIN_NIGHTS - recentNightDays(nights, openedAt)) : 0,
    edit: (patch: Partial<RecipeDraft>) => rework({ draft: editDraft(bench.draft, patch) }),
    pickTemplate: (template: RecipeTemplateId) => rework({ template, draft: draftFromTemplate(template) }),
    generate: (answers: RecipeAnswers) => rework({ answers, draft: generatedDraft(answers, plan.signals) }),
    answer: (patch: Partial<RecipeAnswers>) => change({ answers: { ...bench.answers, ...patch } }),
    show: (view: Workbench["view"]) => change({ view, conversation: NEW_CONVERSATION }),
    converse,
    attachLife: (life: LifePlan) => change({ life }),
    removeLife,
  };
}

/** Fills the workbench from the route, or from the recipe to edit. */
function useWorkbench({ id, step, life }: EditorParameters) {
  const [editId] = useState(typeof id === "string" && id !== "" ? id : null);
  const [screen] = useState(() => editorRoute(editId, step));
  // A sign-in leads back to the very same address, or the browser's Back would show the editor twice.
  const address: Href = life === undefined ? screen : { pathname: "/recipe-editor", params: { id, step, life } };
  const linkedLife = lifePlanFromParam(life);
  const [bench, setBench, settle] = useKeptState(screen, "workbench", () => newWorkbench(step));
  const change = (patch: Partial<Workbench>) => setBench((held) => ({ ...held, ...patch }));
  const converse = (patch: Partial<Conversation>) =>
    setBench((held) => ({ ...held, conversation: { ...held.conversation, ...patch } }));

  // Without one in the address, a plan stays as it is: it may have come along from before a sign-in.
  const sentLife = life === undefined ? null : String(life);
  if (sentLife !== bench.sentLife) change(sentLife === null ? { sentLife } : { sentLife, life: linkedLife });

  const edited = useEditableRecipe(editId);
  const [loadedId, setLoadedId] = useKeptState<string | null>(screen, "loaded", null);
  if (edited.recipe && edited.recipe.id !== loadedId) {
    const draft = draftFromRecipe(edited.recipe);
    setLoadedId(edited.recipe.id);
    change({ view: "form", draft, template: null, life: draft.life ?? null });
  }

  return { bench, change, converse, settle, address, editId, edited, linkedLife };
}
