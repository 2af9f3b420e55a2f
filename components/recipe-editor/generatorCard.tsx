import { useI18n } from "@/i18n/language";
import type { RecipeEditor } from "@/lib/recipes/useRecipeEditor";
import { togglePick } from "@/lib/recipes/vocabulary";
import { Button } from "@/ui/button";
import { usePalette } from "@/ui/theme";

import { Choices, useChoices } from "./choices";
import { EditorCard, Field } from "./editorCard";

export function GeneratorCard({ editor: { answers, answer, generate } }: { editor: RecipeEditor }) {
  const { t } = useI18n();
  const { brand } = usePalette();
  const { goals, windows, preferences, styles } = useChoices();
  return (
    <EditorCard hint={t("recipeAiIntro")} outline={brand} title={t("recipeAiTitleSection")}>
      <Field label={t("recipeAiGoal")}>
        <Choices chosen={[answers.goal]} onPick={(goal) => answer({ goal })} options={goals} />
      </Field>
      <Field label={t("recipeAiWindow")}>
        <Choices chosen={[answers.windowMin]} onPick={(windowMin) => answer({ windowMin })} options={windows} />
      </Field>
      <Field label={t("recipeAiPrefer")}>
        <Choices
          chosen={answers.prefer}
          onPick={(id) => answer({ prefer: togglePick(answers.prefer, id, preferences.length) })}
          options={preferences}
        />
      </Field>
      <Field label={t("recipeAiBreath")}>
        <Choices chosen={[answers.breathStyle]} onPick={(breathStyle) => answer({ breathStyle })} options={styles} />
      </Field>
      <Button label={t("recipeAiGenerate")} onPress={() => generate(answers)} />
    </EditorCard>
  );
}
