import { useI18n } from "@/i18n/language";
import { reportData } from "@/lib/recipes/pageLines";
import { canSendReport } from "@/lib/recipes/reports";
import type { RecipeTone } from "@/lib/recipes/useRecipePage";
import { useRecipeReports } from "@/lib/recipes/useRecipeReports";
import { PrimaryButton } from "@/ui/button";
import { Loaded } from "@/ui/loadState";
import { ErrorText, Note, Subheading } from "@/ui/text";

import { FeelingSummary } from "./feelingSummary";
import { OutcomeLine } from "./outcomeLine";
import { ReviewsLive } from "./reviewsLive";
import { ToneCard } from "./toneCard";
import { VerdictPicker } from "./verdictPicker";

type RecipeReportsProps = { recipeId: string; adopted: boolean; mine: boolean; tone: RecipeTone };

export function RecipeReports({ recipeId, adopted, mine, tone }: RecipeReportsProps) {
  const { t } = useI18n();
  const { resource, own, verdict, pick, send, sending, message } = useRecipeReports(recipeId);
  return (
    <ToneCard tone={tone}>
      <Subheading>{t("recipeReportsTitle")}</Subheading>
      <Loaded resource={resource}>
        {({ summary, reports, canReport, adoptedNights }) => (
          <>
            {summary.total > 0 && <FeelingSummary summary={summary} tone={tone} />}
            <ReviewsLive reports={reports} tone={tone} total={summary.total} />
            {canReport ? (
              <>
                <VerdictPicker onChange={pick} verdict={verdict} />
                <Note>
                  {t("recipeReportAttached", {
                    value0: reportData(t, { nights: adoptedNights ?? 0, delta: own?.delta ?? null }),
                  })}
                </Note>
                <PrimaryButton
                  disabled={sending || !canSendReport(verdict.phrases, verdict.feeling)}
                  label={t("recipeReportSubmit")}
                  onPress={send}
                />
              </>
            ) : (
              !mine && <Note>{t(adopted ? "recipeReportNeedNight" : "recipeReportNeedAdopt")}</Note>
            )}
            {message && <OutcomeLine text={t(message)} />}
            {reports.length === 0 && <Note>{t("recipeReportEmpty")}</Note>}
            {own && own.status !== "published" && (
              <ErrorText lasting>
                {t(own.status === "rejected" ? "recipeBadgeRejected" : "recipeBadgePending")}
              </ErrorText>
            )}
          </>
        )}
      </Loaded>
    </ToneCard>
  );
}
