import { StyleSheet, Text } from "react-native";

import { useI18n } from "@/i18n/language";
import type { SleepSummary } from "@/lib/night/types";
import { GlassCard } from "@/ui/glass";
import { Type } from "@/ui/type";

import { measuredTexts } from "./measuredTexts";
import { Row } from "./reportCard";
import { cardTone } from "./reportTone";

type SourceCardProps = {
  night: SleepSummary;
  /** A watch measured the stages. */
  measured: boolean;
  dark?: boolean;
};

/** Where the figures come from. */
export function SourceCard({ night, measured, dark = true }: SourceCardProps) {
  const { t } = useI18n();
  const note = [Type.micro, { color: cardTone(dark).muted }];
  return (
    <GlassCard tone={dark ? "dark" : "light"} style={styles.card}>
      <Row
        dark={dark}
        label={t("reportSource")}
        value={t(measured ? measuredTexts().source : "reportSourcePhoneUser")}
      />
      {night.recovered ? <Text style={note}>{t("recoveredFromUnfinishedRecording")}</Text> : null}
      <Text style={note}>{t("rpxDataDisclaimer")}</Text>
    </GlassCard>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
