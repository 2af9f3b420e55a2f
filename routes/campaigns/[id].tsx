import { CampaignDays } from "@/components/campaigns/campaignDays";
import { CampaignProblem } from "@/components/campaigns/campaignProblem";
import { CampaignRules } from "@/components/campaigns/campaignRules";
import { CampaignSummary } from "@/components/campaigns/campaignSummary";
import { ClaimOutcome } from "@/components/campaigns/claimOutcome";
import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { useRouteId } from "@/lib/app/useRouteId";
import { useCampaign } from "@/lib/campaigns/useCampaign";
import { PrimaryButton } from "@/ui/button";
import { Empty, Loading } from "@/ui/loadState";
import { Page } from "@/ui/page";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function CampaignScreen() {
  const { t } = useI18n();
  const { campaign, data, loading, notFound, signedIn, refresh } = useCampaign(useRouteId());
  return (
    <Page onRefresh={refresh} right={campaign && <CampaignRules campaign={campaign} />} title={t("campaignsTitle")}>
      <CampaignProblem />
      {campaign && data && (
        <>
          <CampaignSummary campaign={campaign} />
          <ClaimOutcome campaign={campaign} />
          {!signedIn && <PrimaryButton label={t("campaignSignIn")} onPress={() => open("/login")} />}
          <CampaignDays campaign={campaign} data={data} />
        </>
      )}
      {!campaign && (notFound ? <Empty message={t("campaignNotFound")} /> : loading && <Loading />)}
    </Page>
  );
}
