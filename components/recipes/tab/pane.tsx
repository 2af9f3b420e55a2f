import type { ReactNode } from "react";
import { RefreshControl, StyleSheet, useWindowDimensions } from "react-native";

import { useI18n } from "@/i18n/language";
import { type ListState, skeletonCount } from "@/lib/recipes/cardRules";
import type { RecipeListState } from "@/lib/recipes/useRecipes";
import { ScrollArea } from "@/ui/scrollArea";
import { usePalette } from "@/ui/theme";

import { RecipeInlineNote, RecipeStatePanel } from "../statePanel";
import { PANE_MARGIN } from "./recipeGrid";
import { RecipeSkeletonGrid } from "./skeletonGrid";

type PaneProps = {
  list: RecipeListState;
  state: ListState;
  /** Stands above the body, whatever that shows. */
  head?: ReactNode;
  guest: ReactNode;
  empty: ReactNode;
  loadingLabel: string;
  /** How much of the window's height is not left for placeholders. */
  takenHeight: number;
  children: ReactNode;
};

/** One side of the recipe tab: its cards, or the reason why there are none. */
export function Pane({ list, state, head, guest, empty, loadingLabel, takenHeight, children }: PaneProps) {
  const { t } = useI18n();
  const { brand } = usePalette();
  const { height } = useWindowDimensions();
  const failure = t(list.error ?? "recipeLoadError");
  const retry = { label: t("tryAgain"), onPress: list.reload };
  const bodies = {
    list: children,
    guest,
    empty,
    loading: <RecipeSkeletonGrid count={skeletonCount(height - takenHeight)} label={loadingLabel} />,
    error: <RecipeStatePanel action={{ ...retry, variant: "secondary" }} body={failure} icon="info" />,
  };
  const pull = (
    <RefreshControl colors={[brand]} onRefresh={list.refresh} refreshing={list.refreshing} tintColor={brand} />
  );
  return (
    <ScrollArea
      contentContainerStyle={styles.content}
      refreshControl={state.body === "guest" ? undefined : pull}
      showsVerticalScrollIndicator={false}
    >
      {head}
      {state.errorBanner && <RecipeInlineNote action={retry} icon="info" text={failure} />}
      {bodies[state.body]}
    </ScrollArea>
  );
}

const styles = StyleSheet.create({
  content: { gap: 14, paddingHorizontal: PANE_MARGIN, paddingTop: 4, paddingBottom: 32 },
});
