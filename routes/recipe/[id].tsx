import { ComingScreen } from "@/components/app/comingScreen";

export default function RecipeScreen() {
  return <ComingScreen area="recipes" />;
}
