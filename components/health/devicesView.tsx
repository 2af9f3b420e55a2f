import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import type { WellnessDevice } from "@/lib/health/api";
import type { WellnessOverview } from "@/lib/health/useWellnessOverview";
import { Divider, ListRow, RowGroup } from "@/ui/listRow";
import { Heading, Note, Paragraph, Subheading } from "@/ui/text";

import { DevicePicture } from "./devicePicture";
import { HealthConnectionPrompt } from "./healthConnectionPrompt";
import { Section, WellnessCard } from "./wellnessKit";

export function DevicesView({ overview: { connection, data } }: { overview: WellnessOverview }) {
  const { t } = useI18n();
  const active = connection?.status === "active";
  return (
    <>
      <Section>
        <Heading>{t("healthMyDevices")}</Heading>
        <Paragraph muted>{t("healthDevicesIntroduction")}</Paragraph>
      </Section>
      {!active && <HealthConnectionPrompt />}
      {data?.devices.map((device) => (
        <DeviceCard key={device.id} device={device} />
      ))}
      {data?.devices.length === 0 && (
        <WellnessCard>
          <Subheading aria-level={3}>{t("healthNoDevices")}</Subheading>
          <Paragraph muted>{t("healthEmpty")}</Paragraph>
        </WellnessCard>
      )}
      {active && (
        <RowGroup>
          <ListRow
            hint={t("healthAddConnectionHint")}
            label={t("healthAddConnection")}
            onPress={() => open("/wellness-settings")}
          />
        </RowGroup>
      )}
    </>
  );
}

function DeviceCard({ device }: { device: WellnessDevice }) {
  const { t, formatDate } = useI18n();
  const detail = [device.manufacturer, device.model].filter(Boolean).join(" · ");
  const lastSeen = formatDate(new Date(device.lastSeenAt), { dateStyle: "medium", timeStyle: "short" });
  return (
    <WellnessCard>
      <View style={styles.head}>
        <DevicePicture size={44} />
        <View style={styles.words}>
          <Subheading aria-level={3}>{device.sourceName}</Subheading>
          <Note>{detail || t("healthUnknownDevice")}</Note>
        </View>
      </View>
      <Divider />
      <View>
        <Note>{t(device.provider === "healthkit" ? "healthViaApple" : "healthViaAndroid")}</Note>
        <Note>{t("healthLatestRecord", { value0: lastSeen })}</Note>
      </View>
    </WellnessCard>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: "row", alignItems: "center", gap: 12 },
  words: { flex: 1, gap: 2 },
});
