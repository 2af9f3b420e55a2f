import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { MyRecipes } from "@/components/recipes/tab/myRecipes";
import { RecipeList } from "@/components/recipes/tab/recipeList";
import { RecipeTabHeader } from "@/components/recipes/tab/recipeTabHeader";
import type { RecipeTabView } from "@/components/recipes/tab/viewSwitch";
import { Page, TAB_EDGES } from "@/ui/page";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

/** A pane that was opened once stays mounted, and so keeps its list, its filters and its place. */
export default function CommunityScreen() {
  const [view, setView] = useState<RecipeTabView>("discover");
  const [mineOpened, setMineOpened] = useState(false);
  const show = (picked: RecipeTabView) => {
    setView(picked);
    if (picked === "mine") setMineOpened(true);
  };
  return (
    <Page edges={TAB_EDGES} gap={0} header={<RecipeTabHeader onChange={show} view={view} />} margin={0} scroll={false}>
      <View style={view === "discover" ? styles.pane : styles.hidden}>
        <RecipeList />
      </View>
      <View style={view === "mine" ? styles.pane : styles.hidden}>{mineOpened && <MyRecipes />}</View>
    </Page>
  );
}

const styles = StyleSheet.create({ pane: { flex: 1 }, hidden: { display: "none" } });
