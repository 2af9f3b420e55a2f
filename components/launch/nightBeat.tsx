import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { SAMPLE_FACTS } from "@/lib/launch/sampleNight";
import { LaunchColor, Reveal } from "@/ui/motionKit";
import { Type } from "@/ui/type";

import { LaunchHeading, LaunchSub } from "./launchText";
import { NightChart } from "./nightChart";
import { NightFact, useFactRoll } from "./nightFact";

/** What the app makes of a night: it draws itself from evening to morning, and its figures roll up. */
export function NightBeat() {
  const { t } = useI18n();
  const roll = useFactRoll();
  return (
    <>
      <Reveal style={styles.tag}>
        <Text style={styles.tagText}>{t("lfxSampleTag")}</Text>
      </Reveal>
      <LaunchHeading delay={100} lines={[t("lfxNightTitle1"), t("lfxNightTitle2")]} />
      <Reveal delay={200} style={styles.chart}>
        <NightChart />
      </Reveal>
      <View style={styles.facts}>
        {SAMPLE_FACTS.map((fact, index) => (
          <Reveal key={fact.label} delay={2400 + 120 * index} style={styles.fact}>
            <NightFact {...fact} roll={roll} />
          </Reveal>
        ))}
      </View>
      <LaunchSub delay={3400} text={t("lfxNightSub")} />
    </>
  );
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: "flex-start",
    marginBottom: 14,
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 999,
    borderWidth: 1,
    borderColor: LaunchColor.line,
  },
  tagText: { ...Type.microStrong, letterSpacing: 1, color: LaunchColor.accent },
  chart: { marginTop: 28 },
  facts: { flexDirection: "row", gap: 10, marginTop: 14 },
  fact: { flex: 1 },
});
