import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import type { Recipe } from "@/lib/recipes/recipe";
import { editRecipe } from "@/lib/recipes/recipeRoutes";
import { useDeleteRecipe } from "@/lib/recipes/useDeleteRecipe";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { usePalette } from "@/ui/theme";

export function OwnActions({ recipe, busy }: { recipe: Recipe; busy: boolean }) {
  const { t } = useI18n();
  const { brand } = usePalette();
  const { confirmDelete, deleting } = useDeleteRecipe();
  const disabled = busy || deleting !== null;
  return (
    <>
      <Button
        disabled={disabled}
        icon={<AppIcon color={brand} name="edit" size={16} />}
        label={t("myrxEditRecipe")}
        onPress={() => editRecipe(recipe)}
        variant="secondary"
      />
      <Button
        destructive
        disabled={disabled}
        label={t("myrxDeleteRecipe")}
        loading={deleting === recipe.id}
        onPress={() => confirmDelete(recipe, () => goBack("/community"))}
        variant="text"
      />
    </>
  );
}
