import { type TranslationKey, useI18n } from "@/i18n/language";
import { useAction } from "@/lib/app/useAction";
import {
  decideStep,
  emptyExperiments,
  type ExperimentId,
  type Experiments,
  experimentProgress,
  finishExperiment,
  recordAdherence,
  startExperiment,
  stopExperiment,
  suggestExperiments,
} from "@/lib/habits/experiments";
import { PLAN_ITEM_LABELS } from "@/lib/habits/habitLabels";
import type { Answer } from "@/lib/habits/questions";
import { useExperiments } from "@/lib/habits/useExperiments";
import { useApp } from "@/lib/night/app";
import { removeItem } from "@/lib/plan/bedtimePlan";
import { useBedtimePlan } from "@/lib/plan/useBedtimePlan";
import type { DayKey } from "@/lib/time/dayKeys";

import { undecidedStep } from "./undecidedStep";

const SUGGESTIONS = 3;

export type KeptStepOffer = { label: string; error: TranslationKey | null; onKeep(): void; onRemove(): void };
export type ExperimentDeckState = ReturnType<typeof useExperimentDeck>;

/** What the deck of experiments shows on that day, and what its buttons do. */
export function useExperimentDeck(today: DayKey) {
  const { t } = useI18n();
  const { nights } = useApp();
  const { log, update } = useExperiments();
  const { loaded, effective, signals, save: savePlan } = useBedtimePlan();
  const experiments = log ?? emptyExperiments();
  const { active, trial, history } = experiments;
  const run = useAction();
  const decision = useAction();

  const save = async (edit: (held: Experiments) => Experiments) => {
    if (!(await update(edit))) throw new Error("experiments_unsaved");
  };
  const change = (edit: (held: Experiments) => Experiments) => run.run(() => save(edit), "psxSaveFailed");

  const undecided = loaded ? undecidedStep(experiments, effective.plan, today) : null;
  const keptStep: KeptStepOffer | null = undecided && {
    label: t(PLAN_ITEM_LABELS[undecided.step]),
    error: decision.error,
    onKeep: () => void decision.run(() => save((held) => decideStep(held, undecided.result, "kept")), "psxSaveFailed"),
    onRemove() {
      void decision.run(async () => {
        await savePlan(removeItem(effective.plan, undecided.step));
        await save((held) => decideStep(held, undecided.result, "removed"));
      }, "psxSaveFailed");
    },
  };

  const trialNight = trial && Math.max(1, experimentProgress(trial, nights, today).night);
  return {
    today,
    active,
    progress: active && experimentProgress(active, nights, today),
    suggestions: suggestExperiments(signals, history).slice(0, SUGGESTIONS),
    history,
    keptStep,
    busy: trial && trialNight ? t("expTrialBusy", { value0: trial.title, value1: trialNight }) : null,
    error: run.error,
    onStart: (id: ExperimentId) => change((held) => startExperiment(held, id, today)),
    onAnswer: (answer: Answer) => change((held) => recordAdherence(held, today, answer)),
    onFinish: () => change((held) => finishExperiment(held, nights, today)),
    onStop: () => change(stopExperiment),
  };
}
