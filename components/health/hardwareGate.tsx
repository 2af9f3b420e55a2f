import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { healthIntegrationEnabled } from "@/native/health";
import { Page } from "@/ui/page";
import { Heading, Paragraph } from "@/ui/text";
import { NightColor } from "@/ui/tones";
import { Type, TypeSize } from "@/ui/type";

import { DevicePicture } from "./devicePicture";

const FEATURES = [
  { emoji: "⌚", title: "aipx2BenSync", subtitle: "aipx2BenSyncSub" },
  { emoji: "📈", title: "aipx2BenHistory", subtitle: "aipx2BenHistorySub" },
  { emoji: "🏅", title: "aipx2BenBadge", subtitle: "aipx2BenBadgeSub" },
] as const;

/** In a build without a health platform the content is never built; a screen that says so takes its place. */
export function HardwareGate({ children }: { children: ReactNode }) {
  return healthIntegrationEnabled ? children : <NotAvailable />;
}

function NotAvailable() {
  const { t } = useI18n();
  return (
    <Page gap={20} title={t("healthTitle")}>
      <View style={styles.hero}>
        <DevicePicture size={100} />
        <Heading style={[Type.title, styles.centred]}>{t("hardwareUnlockTitle")}</Heading>
      </View>
      <View style={styles.panel}>
        {FEATURES.map(({ emoji, title, subtitle }) => (
          <View key={title} style={styles.feature}>
            <View aria-hidden style={styles.emojiBox}>
              <Text style={styles.emoji}>{emoji}</Text>
            </View>
            <View style={styles.words}>
              <Text style={styles.title}>{t(title)}</Text>
              <Text style={styles.subtitle}>{t(subtitle)}</Text>
            </View>
          </View>
        ))}
      </View>
      <Paragraph muted style={styles.centred}>
        {t("hardwareSourceNotice")}
      </Paragraph>
      <Paragraph muted style={styles.centred}>
        {t("hardwareBuildUnavailable")}
      </Paragraph>
    </Page>
  );
}

const styles = StyleSheet.create({
  hero: { alignItems: "center", gap: 16, paddingTop: 16 },
  centred: { textAlign: "center" },
  panel: {
    gap: 16,
    padding: 20,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: NightColor.cardLine,
    backgroundColor: NightColor.page,
  },
  feature: { flexDirection: "row", alignItems: "center", gap: 14 },
  emojiBox: {
    width: 40,
    height: 40,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 12,
    backgroundColor: NightColor.card,
  },
  emoji: { fontSize: TypeSize.heading, color: NightColor.ink },
  words: { flex: 1, gap: 2 },
  title: { ...Type.bodyStrong, color: "white" },
  subtitle: { ...Type.micro, color: NightColor.muted },
});
