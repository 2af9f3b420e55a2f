import { ConnectionSettings } from "@/components/health/connectionSettings";
import { HardwareGate } from "@/components/health/hardwareGate";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import { Button } from "@/ui/button";
import { Page } from "@/ui/page";
import { Spacing } from "@/ui/theme";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function WellnessSettingsScreen() {
  return (
    <HardwareGate>
      <WellnessSettingsContent />
    </HardwareGate>
  );
}

function WellnessSettingsContent() {
  const { t } = useI18n();
  const { session } = useAuth();
  return (
    <Page gap={Spacing.four} title={t("healthConnectionSettings")}>
      {session ? <ConnectionSettings /> : <Button label={t("signInDetails")} onPress={() => open("/account")} />}
    </Page>
  );
}
