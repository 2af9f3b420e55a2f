import { Redirect, useLocalSearchParams } from "expo-router";

import { RecipeDetail } from "@/components/recipes/page/recipeDetail";
import { isDemoId } from "@/lib/demo/demoSwitch";
import { asksForTrial } from "@/lib/recipes/recipeRoutes";

export default function RecipeScreen() {
  const { id, ...request } = useLocalSearchParams<{ id: string; trial?: string; run?: string }>();
  if (isDemoId(id)) return <Redirect href="/community" />;
  return <RecipeDetail key={id} id={id} startTrial={asksForTrial(request)} />;
}
