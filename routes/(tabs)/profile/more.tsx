import { StyleSheet, View } from "react-native";

import { SettingsKey } from "@/components/profile/settingsKey";
import { AppVersion, List, Row } from "@/components/profile/settingsRows";
import { useI18n } from "@/i18n/language";
import { goBack } from "@/lib/app/navigation";
import { useIpBoxes } from "@/lib/companion/useIpBoxes";
import { SLEEP_TYPE_COPY } from "@/lib/profile/sleepType";
import { useQuizResult } from "@/lib/profile/useQuizResult";
import { Appear } from "@/ui/appear";
import { Page, TAB_EDGES } from "@/ui/page";
import { Subheading } from "@/ui/text";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";
import { VovuDidi } from "@/ui/vovuDidi";

export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";

export default function MoreScreen() {
  const { t } = useI18n();
  const { ring } = useRevozTone();
  const typeId = useQuizResult().data?.typeId;
  const { companion } = useIpBoxes();
  return (
    <Page
      backdrop={<VovuDidi />}
      edges={TAB_EDGES}
      gap={12}
      margin={16}
      onBack={() => goBack("/profile")}
      right={<SettingsKey size="compact" />}
      title={t("meMore")}
    >
      <View style={styles.section}>
        <Subheading style={styles.heading}>{t("moreGrow")}</Subheading>
        <View style={[styles.bar, { backgroundColor: ring }]} />
      </View>
      <Appear>
        <List>
          <Row
            glyph="personality"
            href="/personality"
            label={t("sleepPersonality")}
            meta={typeId ? t(SLEEP_TYPE_COPY[typeId].name) : undefined}
          />
          <Row glyph="replay" href="/launch" label={t("lfxReplayIntro")} />
          {/* The avatar leads there only until a collectible takes its place. */}
          {companion && <Row glyph="companion" href="/buddy" label={t("sleepBuddy")} />}
        </List>
      </Appear>
      <AppVersion />
    </Page>
  );
}

const styles = StyleSheet.create({
  section: { gap: 6, marginTop: 10 },
  heading: { ...Type.body, fontWeight: "900" },
  bar: { width: 28, height: 3, borderRadius: 2 },
});
