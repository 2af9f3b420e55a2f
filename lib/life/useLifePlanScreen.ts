import { useState } from "react";

import type { TranslationKey } from "@/i18n/translate";
import { useAction } from "@/lib/app/useAction";
import { useApp } from "@/lib/night/app";
import { DEFAULT_BEDTIME, useChosenBedtime } from "@/lib/plan/useBedtime";
import { hhmm, wrapMinutes } from "@/lib/time/clockTime";

import { generateLifePlan } from "./generateLifePlan";
import { type LifePlan, type LifePlanKey, lifePlanKey, sameLifePlan } from "./lifePlan";
import { lifeStats } from "./lifeStats";
import { forgetPlan, movePlan } from "./lifeTracker";
import { arrive, FIRST_VISIT, type LifePlanParams, type LifeVisit, NO_EDITS, planningFor } from "./lifeVisit";
import type { SavedLifePlan } from "./savedLifePlans";
import { useCaffeineLog } from "./useCaffeineLog";
import type { LifeChatAnswers } from "./useLifeChat";
import { useLifeTrackerStore } from "./useLifeTracker";
import { useSavedLifePlans } from "./useSavedLifePlans";

const USUAL_NIGHT_MIN = 480;

export type LifePlanScreenState = ReturnType<typeof useLifePlanScreen>;

function useVisit(params: LifePlanParams) {
  const signature = [params.edit, params.goal, params.from].join("|");
  const [visit, setVisit] = useState(() => arrive(FIRST_VISIT, params));
  const [seen, setSeen] = useState(signature);
  if (seen !== signature) {
    setSeen(signature);
    setVisit(arrive(visit, params));
  }
  return [visit, (change: Partial<LifeVisit>) => setVisit((current) => ({ ...current, ...change }))] as const;
}

/** What the screen shows of a plan: with the edits, which are measured against `suggestion`. */
function offer(
  { plan, suggested = plan, insights, bed }: SavedLifePlan,
  working: LifeVisit["working"],
  editorKey: string,
) {
  return { plan: working ?? plan, suggestion: suggested, insights, bed, editorKey };
}

export function useLifePlanScreen(params: LifePlanParams) {
  const { nights, buddyId } = useApp();
  const { plans, loaded, save, remove } = useSavedLifePlans();
  const tracker = useLifeTrackerStore();
  const caffeineLog = useCaffeineLog().log?.entries ?? [];
  const bedtime = useChosenBedtime();
  const [visit, change] = useVisit(params);
  const { busy, run } = useAction();

  const current = plans.find(({ plan }) => lifePlanKey(plan) === visit.selected) ?? plans[0];
  const saved = visit.chatting ? undefined : current;
  const { generated } = visit;
  const shown = saved
    ? offer(saved, visit.working, `saved-${lifePlanKey(saved.plan)}`)
    : generated && offer(generated, visit.working, `made-${generated.savedAt}`);
  const unsaved = saved && !sameLifePlan(shown?.plan, saved.plan);
  const stats = lifeStats(nights, caffeineLog, new Date());

  const whileBusy = async (work: () => Promise<unknown>, success: Partial<LifeVisit>, failure: TranslationKey) => {
    if (busy) return false;
    const succeeded = await run(work, failure);
    change(succeeded ? success : { message: failure });
    return succeeded;
  };

  const generate = (answers: LifeChatAnswers) => {
    const bed = bedtime ?? stats.avgStart ?? DEFAULT_BEDTIME;
    const wake = stats.avgEnd ?? wrapMinutes(bed + USUAL_NIGHT_MIN);
    const now = new Date();
    const { plan, insights } = generateLifePlan({ ...answers, wake, bed, nights, caffeineLog, now });
    change({ ...NO_EDITS, generated: { plan, insights, bed: hhmm(bed), savedAt: now.toISOString() } });
  };

  const keep = async (): Promise<boolean> => {
    if (!shown) return false;
    const { plan, suggestion, insights, bed } = shown;
    const entry = {
      plan,
      insights,
      bed,
      savedAt: new Date().toISOString(),
      ...(!sameLifePlan(plan, suggestion) && { suggested: suggestion }),
    };
    const key = lifePlanKey(plan);
    // After a failed save the replaced plan is gone from memory already, but its days have yet to move.
    const replaced = (visit.chatting && visit.replaceKey) || undefined;
    const saving = async () => {
      await save(entry, replaced);
      if (replaced) await tracker.update((days) => movePlan(days, replaced, key)).catch(() => undefined);
    };
    return whileBusy(
      saving,
      { message: "lifxSavedMsg", ...(replaced && { replaceKey: null, selected: key }) },
      "lifxSaveError",
    );
  };

  const discard = (key: LifePlanKey) => {
    // Whatever could save the plan again goes with it, also when the deletion can't be stored.
    change({ ...NO_EDITS, generated: null, selected: null, startGoal: null });
    const removing = async () => {
      await remove(key);
      await tracker.update((days) => forgetPlan(days, key));
    };
    return whileBusy(removing, {}, "mpxRemoveError");
  };

  return {
    loaded,
    busy,
    shown,
    editing: visit.editing,
    message: visit.message ?? (unsaved ? "lpexUnsaved" : null),
    keys: plans.map(({ plan }) => lifePlanKey(plan)),
    /** Null while the chat shows. */
    savedKey: saved ? lifePlanKey(saved.plan) : null,
    chat: {
      buddyId,
      nights: stats.nights,
      caffeineEntries: stats.caffeineEntries,
      startGoal: visit.startGoal,
      intro: visit.intro,
      onGenerate: generate,
      onRestart: () => change({ ...NO_EDITS, generated: null }),
    },
    select: (selected: LifePlanKey) => change({ selected, working: null, message: null }),
    planFor: (key: LifePlanKey) => change(planningFor(key, "plan")),
    startEditing: () => change({ editing: true, message: null }),
    edit: (working: LifePlan) => change({ working, message: null }),
    stopEditing: () => change({ editing: false }),
    keep,
    discard,
  };
}
