import { memo } from "react";

import { RegionDivider } from "@/components/analysis/nightReport";
import { RegionHeader } from "@/components/analysis/reportCard";
import { ReportColor } from "@/components/analysis/reportTone";
import { useI18n } from "@/i18n/language";
import type { useSleepRecords } from "@/lib/history/useSleepRecords";
import { Appear } from "@/ui/appear";
import { StackedCards } from "@/ui/stackedCards";
import { Paragraph } from "@/ui/text";
import { Type } from "@/ui/type";

import { NightRows } from "./nightRows";
import { PeriodAnalysisCard } from "./periodAnalysisCard";
import { PeriodReview } from "./periodReview";
import { usePeriodStack } from "./usePeriodStack";

type PeriodDetailsProps = ReturnType<typeof useSleepRecords>["details"];

/** All that stands below the chart: the stack of cards, the analysis, the review and the nights. */
export const PeriodDetails = memo(function PeriodDetails({
  span,
  offset,
  period,
  nights,
  analysis,
  trends,
  limit,
}: PeriodDetailsProps) {
  const { t } = useI18n();
  const cards = usePeriodStack({ span, period, nights, analysis });
  // Another period, or other cards, make a new stack, which starts closed.
  const stackKey = [span, offset, cards.map(({ key }) => key).join("|")].join(":");
  return (
    <>
      {cards.length > 0 && (
        <Appear index={2}>
          <StackedCards key={stackKey} items={cards} label={t("rpxDataTitle")} onDark />
        </Appear>
      )}
      <RegionDivider />
      <RegionHeader ios="sparkles" android="auto_awesome" title={t("rpxAiRegionTitle")} sub={t("rpxAiRegionSub")} />
      <PeriodAnalysisCard analysis={analysis} />
      <PeriodReview offset={offset} span={span} />
      <RegionDivider />
      <RegionHeader
        ios="list.bullet"
        android="format_list_bulleted"
        title={t("recordList")}
        action={<Paragraph style={[Type.subheading, { color: ReportColor.accent }]}>{nights.length}</Paragraph>}
      />
      <NightRows limit={limit} nights={nights} trends={trends} />
    </>
  );
});
