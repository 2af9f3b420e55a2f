import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { RecipeProblem } from "@/lib/recipes/draft";
import type { RecipeEditor } from "@/lib/recipes/useRecipeEditor";
import { Button } from "@/ui/button";
import { Note, Paragraph } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { ProblemCard, ProblemLines } from "./problemCard";

type EditorActionsProps = { editor: RecipeEditor; onFix?: (problem: RecipeProblem) => void };

/** The end of the chat and of the form: what stands in the way, and the buttons. */
export function EditorActions({ editor, onFix }: EditorActionsProps) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { problems, message, busy, editId, signedIn, nightsMissing } = editor;
  const goOn = (flow: () => unknown) => () => {
    editor.keepTickedTitle();
    void flow();
  };
  return (
    <View style={styles.column}>
      {editor.attempted ? <ProblemCard onFix={onFix} problems={problems} /> : <ProblemLines problems={problems} />}
      {message && (
        <Paragraph live style={styles.message}>
          {t(message)}
        </Paragraph>
      )}
      {editId ? (
        <Button label={t("myrxSave")} loading={busy} onPress={goOn(() => editor.saveChanges(editId))} />
      ) : (
        <>
          <Button label={t(signedIn ? "recipeShare" : "rcpxShareSignIn")} loading={busy} onPress={goOn(editor.share)} />
          <Button
            disabled={busy}
            label={t("recipeUseForMe")}
            onPress={goOn(editor.applyToMyPlan)}
            variant="secondary"
          />
        </>
      )}
      {!signedIn && <Note style={styles.hint}>{t("recipeSignInToShare")}</Note>}
      {!editId && nightsMissing > 0 && (
        <Note style={styles.hint}>{t("recipeNightsHint", { value0: nightsMissing, count: nightsMissing })}</Note>
      )}
      <Note style={styles.hint}>{t("tplxPresetNote")}</Note>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    column: { gap: 10 },
    message: { ...Type.bodyStrong, color: palette.brand, textAlign: "center" },
    hint: { textAlign: "center" },
  });
