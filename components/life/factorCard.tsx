import { StyleSheet, Text, View } from "react-native";

import { GOOD_COLOR, GOOD_FILL, WATCH_COLOR, WATCH_FILL } from "@/components/analysis/reportTone";
import { type Translate, useI18n } from "@/i18n/language";
import type { DaytimeFactor } from "@/lib/analysis/dayFactors";
import { FACTOR_COPY, factorLine, SIGNAL_COPY, SOURCE_COPY } from "@/lib/analysis/daytimeCopy";
import { Tag } from "@/ui/chip";
import { GlassCard } from "@/ui/glass";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";

export function FactorCard({ factor, words }: { factor: DaytimeFactor; words: Translate }) {
  const { t } = useI18n();
  const { emoji, title } = FACTOR_COPY[factor.id];
  return (
    <GlassCard padding={14} radius={20} style={styles.card} tone="dark">
      <View aria-hidden style={styles.tile}>
        <Text style={Type.subheading}>{emoji}</Text>
      </View>
      <View style={[look.fill, styles.words]}>
        <View style={look.row}>
          <Text numberOfLines={1} style={[look.fill, look.nightTitle]}>
            {t(title)}
          </Text>
          {factor.time ? <Text style={styles.time}>{factor.time}</Text> : null}
        </View>
        <Text style={look.nightText}>{factorLine(words, factor)}</Text>
        <View style={look.wrap}>
          <Effect factor={factor} />
          <Text style={look.nightNote}>· {t(SOURCE_COPY[factor.source])}</Text>
        </View>
      </View>
    </GlassCard>
  );
}

function Effect({ factor: { tone, signals } }: { factor: DaytimeFactor }) {
  const { t } = useI18n();
  if (tone === "good") return <Tag fill={GOOD_FILL} ink={GOOD_COLOR} label={t("rpxHelped")} />;
  return (
    <>
      <Text style={look.nightNote}>{t(signals.length > 0 ? "rpxMayLink" : "rpxNoSignal")}</Text>
      {signals.map((signal) => (
        <Tag key={signal} fill={WATCH_FILL} ink={WATCH_COLOR} label={t(SIGNAL_COPY[signal])} />
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", gap: 12 },
  tile: {
    width: 40,
    height: 40,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 12,
    backgroundColor: LifeColor.inset,
  },
  words: { gap: 4 },
  time: { ...Type.caption, ...Type.figure, color: LifeColor.forYou },
});
