import { useI18n } from "@/i18n/language";
import {
  decideStep,
  emptyExperiments,
  type ExperimentId,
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

export type KeptStepOffer = { label: string; onKeep(): void; onRemove(): void };
export type ExperimentDeckState = ReturnType<typeof useExperimentDeck>;

/** What the deck of experiments shows on that day, and what its buttons do. */
export function useExperimentDeck(today: DayKey) {
  const { t } = useI18n();
  const { mainNights: nights } = useApp();
  const { log, update } = useExperiments();
  const { loaded, effective, signals, save } = useBedtimePlan();
  const experiments = log ?? emptyExperiments();
  const { active, trial, history } = experiments;

  const undecided = loaded ? undecidedStep(experiments, effective.plan, today) : null;
  const keptStep: KeptStepOffer | null = undecided && {
    label: t(PLAN_ITEM_LABELS[undecided.step]),
    onKeep: () => update((held) => decideStep(held, undecided.result, "kept")),
    onRemove() {
      save(removeItem(effective.plan, undecided.step)).then(
        () => update((held) => decideStep(held, undecided.result, "removed")),
        // The step is still in the plan, so the question stays.
        () => undefined,
      );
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
    onStart: (id: ExperimentId) => update((held) => startExperiment(held, id, today)),
    onAnswer: (answer: Answer) => update((held) => recordAdherence(held, today, answer)),
    onFinish: () => update((held) => finishExperiment(held, nights, today)),
    onStop: () => update(stopExperiment),
  };
}
