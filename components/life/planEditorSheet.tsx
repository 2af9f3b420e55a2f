import { useState } from "react";

import { useI18n } from "@/i18n/language";
import type { LifePlan } from "@/lib/life/lifePlan";
import { Sheet } from "@/ui/sheet";

import { PlanEditor } from "./planEditor";

type PlanEditorSheetProps = {
  plan: LifePlan;
  baseline: LifePlan;
  /** Gets the plan as edited, however the sheet is closed. */
  onClose: (plan: LifePlan) => void;
};

export function PlanEditorSheet({ plan, baseline, onClose }: PlanEditorSheetProps) {
  const { t } = useI18n();
  const [edited, setEdited] = useState(plan);
  const close = () => onClose(edited);
  return (
    <Sheet kind="page" label={t("lpexSheetTitle")} onClose={close} scroll title={t("lpexSheetTitle")}>
      <PlanEditor baseline={baseline} onChange={setEdited} onDone={close} value={plan} />
    </Sheet>
  );
}
