import { type MetricTile, MetricTiles } from "@/components/analysis/metricGrid";
import { GOAL_MS } from "@/lib/analysis/nightView";
import type { PeriodKeyFigure } from "@/lib/reviews/periodFigures";
import { type ReviewFormats, useFormat } from "@/lib/reviews/useFormat";
import { HOUR } from "@/lib/time/durations";
import type { IconSpec } from "@/ui/appIcon";

const ICONS: Record<PeriodKeyFigure["id"], IconSpec> = {
  efficiency: { ios: "gauge.with.dots.needle.67percent", android: "speed" },
  latency: { ios: "hourglass", android: "hourglass_empty" },
  bedtime: { ios: "bed.double.fill", android: "king_bed" },
  wake: { ios: "sunrise.fill", android: "wb_sunny" },
  snore: { ios: "waveform", android: "graphic_eq" },
  goal: { ios: "target", android: "track_changes" },
};

function textsOf(figure: PeriodKeyFigure, { t, clock }: ReviewFormats): Pick<MetricTile, "value" | "label" | "note"> {
  switch (figure.id) {
    case "efficiency":
      return { value: `${figure.percent}%`, label: t("reportEfficiencyShort"), note: t("deepEfficiencyRef") };
    case "latency":
      return {
        value: t("reportMinutes", { value0: figure.minutes }),
        label: t("reportLatency"),
        note: t("deepLatencyRef"),
      };
    case "bedtime":
    case "wake":
      return {
        value: t("rvxPlusMinusMin", { value0: figure.deviationMin }),
        label: t(figure.id === "wake" ? "rcxWakeRegularity" : "rcxBedRegularity"),
        note: t("rcxUsualAt", { value0: clock(figure.usualMin) }),
      };
    case "snore":
      return {
        value: t("reportMinutes", { value0: figure.minutes }),
        label: t("rcxSnorePerNight"),
        note: t("rcxAvgOfNights", { value0: figure.nights }),
      };
    case "goal":
      return {
        value: `${figure.met}/${figure.nights}`,
        label: t("rcxGoalNights"),
        note: t("summaryGoal", { value0: GOAL_MS / HOUR }),
      };
  }
}

export function PeriodKeyGrid({ figures }: { figures: readonly PeriodKeyFigure[] }) {
  const formats = useFormat();
  if (figures.length === 0) return null;
  const tiles = figures.map((figure) => ({
    key: figure.id,
    icon: ICONS[figure.id],
    good: figure.good,
    ...textsOf(figure, formats),
  }));
  return <MetricTiles tiles={tiles} />;
}
