import { useMemo } from "react";

import { type StageSegment, watchStages } from "@/lib/analysis/stages";
import type { SleepSummary } from "@/lib/night/types";

import { matchEpisode } from "./episodes";
import { useHealthSync } from "./healthSync";
import { useWellness, useWellnessReport } from "./useWellness";

const DAYS = 7;

/** The stages that a watch or ring measured during a night; none while they load, and after any failure. */
export function useMeasuredStages(night: SleepSummary | null, demo: boolean): StageSegment[] {
  const { connection } = useHealthSync().state;
  const wanted = !demo && connection?.status === "active";
  const episodes = useWellness(DAYS, wanted).data?.episodes;
  const episode = wanted && night && episodes ? matchEpisode(night, episodes) : null;
  const report = useWellnessReport(episode?.id, DAYS).data?.report;
  return useMemo(() => {
    const primary = report?.sources.find(({ source }) => source.id === report.primarySourceId);
    return watchStages(primary?.timeline ?? []);
  }, [report]);
}
