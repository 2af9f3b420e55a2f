import { useI18n } from "@/i18n/language";
import { HAS_SYSTEM_SETTINGS } from "@/lib/app/systemSettings";
import { openHealthSettings, startTask, syncErrorKey, useHealthSync } from "@/lib/health/healthSync";
import type { HealthTask } from "@/lib/health/healthTasks";
import { Button } from "@/ui/button";
import { ErrorText } from "@/ui/text";

import { Section } from "./wellnessKit";

/** These a sync can't make up for, but the control beside the message can. */
const PRESSED_AGAIN: readonly HealthTask[] = ["connect", "sharing"];

/** What went wrong with these tasks; it belongs beside the controls that start them. */
export function HealthSyncFeedback({ of }: { of: readonly HealthTask[] }) {
  const { t } = useI18n();
  const { controller, state } = useHealthSync();
  const { busy, failedTask } = state;
  const key = syncErrorKey(state);
  if (!key || !failedTask || !of.includes(failedTask)) return null;
  if (key === "healthPermissionNeeded" && HAS_SYSTEM_SETTINGS) {
    return <Failure action={t("healthSettings")} disabled={busy} message={t(key)} onPress={openHealthSettings} />;
  }
  const retry = PRESSED_AGAIN.includes(failedTask) ? undefined : () => startTask(controller?.sync());
  return <Failure disabled={busy} message={t(key)} onPress={retry} />;
}

type FailureProps = { message: string; action?: string; disabled?: boolean; onPress?: () => void };

/** What went wrong, and the one thing that can help: by default, to try again. */
function Failure({ message, action, disabled, onPress }: FailureProps) {
  const { t } = useI18n();
  return (
    <Section>
      <ErrorText>{message}</ErrorText>
      {onPress && <Button disabled={disabled} label={action ?? t("tryAgain")} onPress={onPress} variant="secondary" />}
    </Section>
  );
}
