import type { WellnessDays } from "./api";
import { syncErrorKey, useHealthSync } from "./healthSync";
import { useWellness } from "./useWellness";

export type WellnessOverview = ReturnType<typeof useWellnessOverview>;

export function useWellnessOverview(days: WellnessDays) {
  const { state } = useHealthSync();
  const syncError = syncErrorKey(state);
  const list = useWellness(days, state.ready && syncError !== "healthServiceUnavailable");
  return {
    ...list,
    connection: state.connection,
    busy: state.busy,
    /** Left out when the top of the screen says the same. */
    ownError: list.error === syncError ? null : list.error,
  };
}
