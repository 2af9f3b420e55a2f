import { useI18n } from "@/i18n/language";
import { goBack, open } from "@/lib/app/navigation";
import type { RecipeEditor } from "@/lib/recipes/useRecipeEditor";
import { Button } from "@/ui/button";
import { Empty, Loading } from "@/ui/loadState";
import { ErrorText } from "@/ui/text";

/** Stands in for the form until the recipe to edit is there. */
export function MissingRecipe({ editor }: { editor: RecipeEditor }) {
  const { t } = useI18n();
  return (
    <>
      <Reason editor={editor} />
      <Button label={t("back")} onPress={() => goBack("/community")} variant="secondary" />
    </>
  );
}

function Reason({ editor: { signedIn, edited } }: { editor: RecipeEditor }) {
  const { t } = useI18n();
  if (!signedIn) {
    return (
      <Empty message={t("myrxGuestBody")}>
        <Button label={t("myrxSignIn")} onPress={() => open("/login")} />
      </Empty>
    );
  }
  if (!edited.error) return <Loading message={t("myrxLoadingOne")} />;
  return (
    <Empty>
      <ErrorText lasting>{t(edited.error)}</ErrorText>
      {edited.error !== "myrxGone" && <Button label={t("tryAgain")} onPress={edited.reload} />}
    </Empty>
  );
}
