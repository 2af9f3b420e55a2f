import { useI18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { HAS_SYSTEM_SETTINGS } from "@/lib/app/systemSettings";
import { openHealthSettings, startTask, syncErrorKey, useHealthSync } from "@/lib/health/healthSync";
import { type HealthTask, MENDED_BY_PASS } from "@/lib/health/healthTasks";
import { Button } from "@/ui/button";
import { ErrorText } from "@/ui/text";

import { Section } from "./wellnessKit";

/** Only a new connection helps, and it has a button of its own. */
const ENDED: TranslationKey = "healthConsentRequired";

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
  const retry = key !== ENDED && MENDED_BY_PASS.includes(failedTask);
  return <Failure disabled={busy} message={t(key)} onPress={retry ? () => startTask(controller?.sync()) : undefined} />;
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
