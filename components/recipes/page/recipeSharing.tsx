import { RecipeShareSheet } from "@/components/recipe-editor/recipeShareSheet";
import { draftFromRecipe } from "@/lib/recipes/ownRecipes";
import type { Recipe } from "@/lib/recipes/recipe";
import { useRecipeMakerStats } from "@/lib/recipes/useRecipeMakerStats";

type RecipeSharingProps = { recipe: Recipe; bedtime: number; visible: boolean; onClose: () => void };

/** The images of a published recipe; of another author, only this recipe's adopters are known. */
export function RecipeSharing({ recipe, ...sheet }: RecipeSharingProps) {
  const ownStats = useRecipeMakerStats();
  const { author, adopters, mine } = recipe;
  const stats = mine ? ownStats : { recipes: null, adopters, sleepHours: 0 };
  const maker = { stats, maker: author.displayName || null, buddyId: author.buddyId };
  return <RecipeShareSheet {...sheet} recipe={draftFromRecipe(recipe)} maker={maker} />;
}
