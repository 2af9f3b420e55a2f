import { useI18n } from "@/i18n/language";
import { goBack, open } from "@/lib/app/navigation";
import type { RecipeEditor } from "@/lib/recipes/useRecipeEditor";
import { Button } from "@/ui/button";
import { Empty, LoadFailed, Loading } from "@/ui/loadState";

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
  if (edited.error === "myrxGone") return <Empty message={t(edited.error)} />;
  return <LoadFailed message={t(edited.error)} onRetry={edited.reload} />;
}
