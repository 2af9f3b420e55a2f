import { useI18n } from "@/i18n/language";
import { startTask, syncErrorKey, useHealthSync } from "@/lib/health/healthSync";
import { Button } from "@/ui/button";
import { Heading, Note, Paragraph } from "@/ui/text";

import { WellnessCard } from "./wellnessKit";

const CONNECT_LABELS = { healthkit: "healthConnectApple", health_connect: "healthConnectAndroid" } as const;

export function HealthConnectionPrompt() {
  const { t } = useI18n();
  const { controller, state } = useHealthSync();
  const { availability, busy, connection, ready } = state;
  const available = availability?.available === true;
  return (
    <WellnessCard>
      <Heading>{t("healthConnection")}</Heading>
      <Paragraph muted>{t("healthConsent")}</Paragraph>
      <Button
        disabled={busy || connection === undefined || !available || syncErrorKey(state) === "healthServiceUnavailable"}
        label={t(availability ? CONNECT_LABELS[availability.provider] : "healthConnect")}
        onPress={() => startTask(controller?.connect(connection?.publicParticipation ?? false))}
      />
      {ready && !available && <Note>{t("healthUnavailable")}</Note>}
    </WellnessCard>
  );
}
