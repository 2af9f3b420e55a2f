import { useState } from "react";

import { useI18n } from "@/i18n/language";
import type { WellnessDays } from "@/lib/health/api";
import type { SleepReport } from "@/lib/health/episodes";
import { noonOf } from "@/lib/health/reportTexts";
import { Chip, ChipRow } from "@/ui/chip";
import { Note, Paragraph, Subheading } from "@/ui/text";
import { ButtonMetrics } from "@/ui/type";

import { ExpanderRow } from "./expanderRow";
import { HealthVitalsPanel } from "./healthVitalsPanel";
import { AnalysisCard, HeroCard, StagesCard } from "./sourceCards";
import { Section, WellnessCard } from "./wellnessKit";

/** One episode, one source at a time: the times of two devices are never added up. */
export function WellnessSleepReport({ report, days = 30 }: { report: SleepReport; days?: WellnessDays }) {
  const { t, formatDate } = useI18n();
  const [chosenId, choose] = useState(report.primarySourceId);
  const [showsMore, setShowsMore] = useState(false);
  const shown = report.sources.find(({ source }) => source.id === chosenId) ?? report.sources[0];
  if (!shown) return null;

  return (
    <>
      <Section>
        <Subheading>{formatDate(noonOf(report.episode.recordDate), { dateStyle: "long" })}</Subheading>
        <Paragraph muted>{t("healthReportIntroduction")}</Paragraph>
      </Section>
      {report.sources.length > 1 && (
        <Section>
          <Subheading>{t("healthReportChooseSource")}</Subheading>
          <ChipRow>
            {report.sources.map(({ source: { id, name } }) => (
              <Chip
                key={id}
                height={ButtonMetrics.touchTarget}
                label={name}
                onPress={() => choose(id)}
                selected={id === shown.source.id}
              />
            ))}
          </ChipRow>
          <Note>{t("healthReportSourceExplanation")}</Note>
        </Section>
      )}
      <HeroCard source={shown} />
      <Section>
        <Subheading>{t("healthReportDeviceData")}</Subheading>
        <StagesCard source={shown} />
      </Section>
      <Section>
        <Subheading>{t("healthReportZevivuAnalysis")}</Subheading>
        <AnalysisCard source={shown} />
      </Section>
      <HealthVitalsPanel days={days} report={report} source={shown} />
      <Section>
        <ExpanderRow expanded={showsMore} label={t("healthReportMoreMetrics")} onChange={setShowsMore} />
        <Note>{t("healthReportMoreMetricsHint")}</Note>
        {showsMore && (
          <WellnessCard>
            <Paragraph muted>{t("healthReportAdvancedPending")}</Paragraph>
          </WellnessCard>
        )}
      </Section>
    </>
  );
}
