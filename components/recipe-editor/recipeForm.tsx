import { useRef } from "react";
import type { LayoutChangeEvent, ScrollView } from "react-native";

import { RecipeSteps } from "@/components/recipes/recipeSteps";
import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { hasStep } from "@/lib/plan/bedtimePlan";
import type { RecipeProblem } from "@/lib/recipes/draft";
import { PROBLEM_SECTIONS } from "@/lib/recipes/editorOptions";
import type { RecipeEditor } from "@/lib/recipes/useRecipeEditor";
import { RECIPE_NOTE_PICK_MAX, togglePick } from "@/lib/recipes/vocabulary";
import { recipeTitleText } from "@/lib/recipes/wording";
import { Button } from "@/ui/button";
import { Subheading } from "@/ui/text";
import { usePalette } from "@/ui/theme";

import { BreathingTuner } from "./breathingTuner";
import { Choices, useChoices } from "./choices";
import { EditorActions } from "./editorActions";
import { EditorCard, Field } from "./editorCard";
import { EditorScroll } from "./editorScroll";
import { GeneratorCard } from "./generatorCard";
import { NameField, NotePicker, TitlePicker } from "./pickers";
import { SoundEditor } from "./soundEditor";
import { StepEditor } from "./stepEditor";

type Section = (typeof PROBLEM_SECTIONS)[RecipeProblem];

const ABOVE_SECTION = 12;

export function RecipeForm({ editor }: { editor: RecipeEditor }) {
  const { t } = useI18n();
  const { error } = usePalette();
  const { templates } = useChoices();
  const { draft, bedtime, edit, attempted, problems } = editor;
  const scrollRef = useRef<ScrollView>(null);
  const tops = useRef(new Map<Section, number>());

  const place = (section: Section, { nativeEvent }: LayoutChangeEvent) =>
    tops.current.set(section, nativeEvent.layout.y);
  const outline = (section: Section) =>
    attempted && problems.some((problem) => PROBLEM_SECTIONS[problem] === section) ? error : undefined;
  const fix = (problem: RecipeProblem) => {
    const top = tops.current.get(PROBLEM_SECTIONS[problem]);
    if (top !== undefined) scrollRef.current?.scrollTo({ y: Math.max(0, top - ABOVE_SECTION), animated: true });
  };

  return (
    <EditorScroll scrollRef={scrollRef}>
      <Subheading>{t("recipeTemplatesTitle")}</Subheading>
      <Choices chosen={draft.generated ? [] : [editor.template]} onPick={editor.pickTemplate} options={templates} />
      <GeneratorCard editor={editor} />
      <EditorCard onLayout={(event) => place("names", event)} outline={outline("names")}>
        <NameFields editor={editor} />
      </EditorCard>
      <EditorCard
        hint={t("recipeStepsHint")}
        onLayout={(event) => place("steps", event)}
        outline={outline("steps")}
        title={t("recipeStepsTitle")}
      >
        <StepEditor bedtime={bedtime} onChange={edit} steps={draft} />
      </EditorCard>
      {hasStep(draft, "breathe") && (
        <EditorCard title={t("recipeBreathTitle")}>
          <BreathingTuner breathing={draft.breathing} onChange={(breathing) => edit({ breathing })} />
        </EditorCard>
      )}
      <SoundEditor label={recipeTitleText(draft, t)} mix={draft.sound} onChange={(sound) => edit({ sound })} />
      <EditorCard title={t("recipePreviewTitle")}>
        <RecipeSteps bedtime={bedtime} breathing={draft.breathing} items={draft.items} />
      </EditorCard>
      <EditorActions editor={editor} onFix={fix} />
      <Button label={t("back")} onPress={() => goBack()} variant="secondary" />
    </EditorScroll>
  );
}

function NameFields({ editor: { draft, edit } }: { editor: RecipeEditor }) {
  const { t } = useI18n();
  const { tags } = useChoices();
  return (
    <>
      <Field hint={t("recipeNameHint")} label={t("recipeNameLabel")}>
        <NameField onChange={(name) => edit({ name })} value={draft.name} />
      </Field>
      <Field hint={t("tplxTitleHint")} label={t("tplxTitleLabel")}>
        <TitlePicker draft={draft} onChange={(id) => edit({ titleTpl: { id } })} />
      </Field>
      <Field hint={t("tplxNoteHint")} label={t("tplxNoteLabel", { value0: RECIPE_NOTE_PICK_MAX })}>
        <NotePicker generated={draft.generated} onChange={(noteTpl) => edit({ noteTpl })} value={draft.noteTpl} />
      </Field>
      <Field label={t("recipeFieldTags", { value0: tags.max })}>
        <Choices
          {...tags}
          chosen={draft.tags}
          onPick={(tag) => edit({ tags: togglePick(draft.tags, tag, tags.max) })}
        />
      </Field>
    </>
  );
}
