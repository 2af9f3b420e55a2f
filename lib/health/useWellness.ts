import { useRemoteResource } from "@/lib/app/remoteResource";

import { fetchWellness, fetchWellnessBoard, fetchWellnessReport, type WellnessDays } from "./api";
import { useHealthSync } from "./healthSync";

/** The devices that the server found in the imported records, and the sleep of the last days. */
export function useWellness(days: WellnessDays, enabled = true) {
  const { revision } = useHealthSync().state;
  return useRemoteResource({
    key: `wellness:${days}:${revision}`,
    fetch: (token, signal) => fetchWellness(token, days, signal),
    enabled,
    fallback: "healthSyncFailed",
  });
}

export function useWellnessBoard(days: WellnessDays, enabled = true) {
  const { revision } = useHealthSync().state;
  return useRemoteResource({
    key: `wellness-board:${days}:${revision}`,
    fetch: (token, signal) => fetchWellnessBoard(token, days, signal),
    enabled,
    fallback: "healthSyncFailed",
  });
}

export function useWellnessReport(id: string | undefined, days: WellnessDays) {
  const { ready, revision } = useHealthSync().state;
  const episodeId = id ?? "";
  return useRemoteResource({
    key: `wellness-report:${episodeId}:${days}:${revision}`,
    fetch: (token, signal) => fetchWellnessReport(token, episodeId, days, signal),
    enabled: episodeId !== "" && ready,
    fallback: "healthReportUnavailable",
  });
}
