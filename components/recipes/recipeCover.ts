import { coverIndex } from "@/lib/recipes/cardRules";

// Another order would give every recipe another cover.
const COVERS: number[] = [
  require("@/assets/recipe-covers/starry-clouds.png"),
  require("@/assets/recipe-covers/moon-clouds.png"),
  require("@/assets/recipe-covers/aurora.png"),
  require("@/assets/recipe-covers/dusk.png"),
  require("@/assets/recipe-covers/shooting-star.png"),
];

export function recipeCover({ id }: { id: string }): number | undefined {
  return COVERS[coverIndex(id, COVERS.length)];
}
