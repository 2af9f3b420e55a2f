import { coverIndex } from "@/lib/recipes/cardRules";
import type { Picture } from "@/ui/brand";

// Another order would give every recipe another cover.
const COVERS: Picture[] = [
  require("@/assets/recipe-covers/starry-clouds.png"),
  require("@/assets/recipe-covers/moon-clouds.png"),
  require("@/assets/recipe-covers/aurora.png"),
  require("@/assets/recipe-covers/dusk.png"),
  require("@/assets/recipe-covers/shooting-star.png"),
];

export function recipeCover({ id }: { id: string }): Picture | undefined {
  return COVERS[coverIndex(id, COVERS.length)];
}
