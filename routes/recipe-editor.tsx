import { useLocalSearchParams } from "expo-router";

import { AttachedLife } from "@/components/recipe-editor/attachedLife";
import { MissingRecipe } from "@/components/recipe-editor/missingRecipe";
import { PrintedRecipe } from "@/components/recipe-editor/printedRecipe";
import { RecipeChat } from "@/components/recipe-editor/recipeChat";
import { RecipeForm } from "@/components/recipe-editor/recipeForm";
import { useI18n } from "@/i18n/language";
import { useRecipeEditor } from "@/lib/recipes/useRecipeEditor";
import { Page } from "@/ui/page";
import { SegmentedTabs } from "@/ui/segmentedTabs";
import { Spacing } from "@/ui/theme";

export default function RecipeEditorScreen() {
  const { t } = useI18n();
  const editor = useRecipeEditor(useLocalSearchParams());
  const { editId, view, printed } = editor;
  const views = [
    { value: "chat", label: `💬 ${t("planChatModeChat")}` },
    { value: "form", label: `📝 ${t("planChatModeForm")}` },
  ] as const;

  return (
    <Page gap={10} margin={Spacing.three} scroll={false} title={t(editId ? "myrxEditRecipe" : "recipeEditorTitle")}>
      {editor.ready ? (
        <>
          {!editId && <SegmentedTabs onChange={editor.show} options={views} value={view} />}
          <AttachedLife editor={editor} />
          {view === "chat" ? <RecipeChat editor={editor} /> : <RecipeForm editor={editor} />}
        </>
      ) : (
        <MissingRecipe editor={editor} />
      )}
      {printed && <PrintedRecipe {...printed} bedtime={editor.bedtime} onClose={editor.closePrinter} />}
    </Page>
  );
}
