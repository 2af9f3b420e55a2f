import { ComingScreen } from "@/components/app/comingScreen";

export default function RecipeEditorScreen() {
  return <ComingScreen area="recipes" />;
}
