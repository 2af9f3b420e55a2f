import { useState } from "react";

import { LifeEntry } from "@/components/life/lifeEntry";
import { PlanEditorSheet } from "@/components/life/planEditorSheet";
import { open } from "@/lib/app/navigation";
import type { LifePlan } from "@/lib/life/lifePlan";
import type { RecipeEditor } from "@/lib/recipes/useRecipeEditor";

export function AttachedLife({ editor: { life, linkedLife, attachLife, removeLife } }: { editor: RecipeEditor }) {
  const [adjusting, setAdjusting] = useState(false);
  const close = (adjusted: LifePlan) => {
    attachLife(adjusted);
    setAdjusting(false);
  };
  return (
    <>
      <LifeEntry
        life={life}
        onAdjust={() => setAdjusting(true)}
        onOpen={() => open("/life-plan")}
        onRemove={removeLife}
      />
      {adjusting && life && <PlanEditorSheet baseline={linkedLife ?? life} onClose={close} plan={life} />}
    </>
  );
}
