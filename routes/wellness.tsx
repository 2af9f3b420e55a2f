import { useRef, useState } from "react";
import { type ScrollView, View } from "react-native";

import { HardwareGate } from "@/components/health/hardwareGate";
import { WellnessTabs } from "@/components/health/wellnessKit";
import { WellnessOverview, WellnessSignIn, type WellnessView } from "@/components/health/wellnessOverview";
import { useI18n } from "@/i18n/language";
import { useAuth } from "@/lib/account/auth";
import { open } from "@/lib/app/navigation";
import type { WellnessDays } from "@/lib/health/api";
import { IconKey } from "@/ui/iconKey";
import { Page } from "@/ui/page";
import { ScreenHeader } from "@/ui/screenHeader";
import { Spacing } from "@/ui/theme";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function WellnessScreen() {
  return (
    <HardwareGate>
      <HardwareContent />
    </HardwareGate>
  );
}

function HardwareContent() {
  const { t } = useI18n();
  const { session } = useAuth();
  const scroll = useRef<ScrollView>(null);
  const [view, setView] = useState<WellnessView>("devices");
  const [days, setDays] = useState<WellnessDays>(7);

  const views = [
    { value: "devices", label: t("healthDevicesTab") },
    { value: "sleep", label: t("healthSleepTab") },
  ] as const;
  const show = (next: WellnessView) => {
    if (next !== view) scroll.current?.scrollTo({ y: 0, animated: false });
    setView(next);
  };
  const gear = session && (
    <IconKey
      accessibilityLabel={t("healthConnectionSettings")}
      glyph="settings"
      hitSlop={12}
      onPress={() => open("/wellness-settings")}
    />
  );
  const header = (
    <View style={{ paddingBottom: Spacing.two }}>
      <ScreenHeader back right={gear} title={t("healthTitle")} />
      <WellnessTabs onChange={show} options={views} value={view} />
    </View>
  );

  return (
    <Page contentStyle={{ paddingTop: Spacing.two }} header={header} scrollRef={scroll}>
      {session ? <WellnessOverview days={days} onChange={setDays} view={view} /> : <WellnessSignIn />}
    </Page>
  );
}
