import { useI18n } from "@/i18n/language";
import { Sheet } from "@/ui/sheet";

import { RecipeSharePanel, type SharedRecipe } from "./recipeSharePanel";

type RecipeShareSheetProps = SharedRecipe & { visible: boolean; onClose: () => void };

export function RecipeShareSheet({ visible, onClose, ...shared }: RecipeShareSheetProps) {
  const { t } = useI18n();
  return (
    <Sheet kind="full" label={t("shxRecipeLongImage")} onClose={onClose} shares visible={visible}>
      <RecipeSharePanel {...shared} onBack={onClose} />
    </Sheet>
  );
}
