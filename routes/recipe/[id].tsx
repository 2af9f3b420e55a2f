import { Redirect, useLocalSearchParams } from "expo-router";

import { RecipeDetail } from "@/components/recipes/page/recipeDetail";
import { isDemoId } from "@/lib/demo/demoSwitch";

export default function RecipeScreen() {
  const { id, trial } = useLocalSearchParams<{ id: string; trial?: string }>();
  if (isDemoId(id)) return <Redirect href="/community" />;
  return <RecipeDetail key={id} id={id} startTrial={trial === "1"} />;
}
