import { useI18n } from "@/i18n/language";
import { planStepLabel } from "@/lib/habits/habitLabels";
import { PLAN_STEP_MIN, PLAN_WINDOW_MIN, type PlanItem } from "@/lib/plan/bedtimePlan";
import { isChosenStep } from "@/lib/plan/planEditing";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { StepperPill } from "@/ui/stepperPill";

/** The two pills that move a step; lights out and the sound have none. */
export function StepShifters({ editor, step: { id, offset } }: { editor: PlanEditor; step: PlanItem }) {
  const { t } = useI18n();
  if (!isChosenStep(id)) return null;
  const name = t(planStepLabel(id, editor.plan));
  const shift = (delta: number) => editor.shiftStep(id, delta);
  return (
    <>
      <StepperPill
        delta={-PLAN_STEP_MIN}
        disabled={editor.busy || offset <= -PLAN_WINDOW_MIN}
        label={`${name}, ${t("planEarlier")}`}
        onStep={shift}
      />
      <StepperPill
        delta={PLAN_STEP_MIN}
        disabled={editor.busy || offset >= 0}
        label={`${name}, ${t("planLater")}`}
        onStep={shift}
      />
    </>
  );
}
