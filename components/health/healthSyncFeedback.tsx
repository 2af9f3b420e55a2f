import { useI18n } from "@/i18n/language";
import { openHealthSettings, startTask, syncErrorKey, useHealthSync } from "@/lib/health/healthSync";

import { Failure } from "./wellnessKit";

export function HealthSyncFeedback() {
  const { t } = useI18n();
  const { controller, state } = useHealthSync();
  const key = syncErrorKey(state);
  if (!key) return null;
  const refused = key === "healthPermissionNeeded";
  return (
    <Failure
      action={t(refused ? "healthSettings" : "tryAgain")}
      disabled={state.busy}
      message={t(key)}
      onPress={refused ? openHealthSettings : () => startTask(controller?.sync())}
    />
  );
}
