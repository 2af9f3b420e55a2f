import { useI18n } from "@/i18n/language";
import { useRecipePage } from "@/lib/recipes/useRecipePage";
import { Loaded } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { Spacing } from "@/ui/theme";

import { SignInPanel } from "../statePanel";
import { ActionPanel } from "./actionPanel";
import { NightLayout } from "./nightLayout";
import { TicketLayout } from "./ticketLayout";

export function RecipeDetail({ id, startTrial }: { id: string; startTrial: boolean }) {
  const { t } = useI18n();
  const { resource, life, tone, bedtime, guest } = useRecipePage(id);
  return (
    <Page margin={Spacing.three} surface={life ? "night" : "auto"} title={life ? "" : t("recipeTitle")}>
      {guest ? (
        <SignInPanel body={t("recipeSignInToBrowse")} icon="crowd" />
      ) : (
        <Loaded loadingMessage={t("loadingLeaderboard")} resource={resource}>
          {(recipe) => (
            <>
              {life ? (
                <NightLayout bedtime={bedtime} life={life} recipe={recipe} />
              ) : (
                <TicketLayout bedtime={bedtime} recipe={recipe} />
              )}
              <ActionPanel onChange={resource.setData} recipe={recipe} startTrial={startTrial} tone={tone} />
            </>
          )}
        </Loaded>
      )}
    </Page>
  );
}
