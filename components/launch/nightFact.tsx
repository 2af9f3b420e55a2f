import { StyleSheet, Text, View } from "react-native";
import { type SharedValue, useDerivedValue } from "react-native-reanimated";

import { aroundNumber, NUMBER_MARK } from "@/i18n/aroundNumber";
import { useI18n } from "@/i18n/language";
import { FACT_ROLL, type SampleFact } from "@/lib/launch/sampleNight";
import { LaunchColor, useOnce } from "@/ui/motionKit";
import { RollingNumber } from "@/ui/rollingNumber";
import { spokenAs } from "@/ui/spoken";
import { Type } from "@/ui/type";

/** Runs from 0 to 1 while the figures count up. */
export function useFactRoll(): SharedValue<number> {
  return useOnce(FACT_ROLL.duration, { delay: FACT_ROLL.delay });
}

export function NightFact({ value, text, label, roll }: SampleFact & { roll: SharedValue<number> }) {
  const { t, formatNumber } = useI18n();
  const figure = useDerivedValue(() => value * roll.get());
  const [before, after] = aroundNumber(t(text, { value0: NUMBER_MARK }));
  const spoken = `${t(text, { value0: formatNumber(value) })} ${t(label)}`;
  return (
    <View {...spokenAs(spoken)} style={styles.fact}>
      <View style={styles.row}>
        {before ? <Text style={styles.unit}>{before}</Text> : null}
        <RollingNumber
          value={figure}
          places={String(value).length}
          fontSize={24}
          lineHeight={30}
          style={styles.figure}
          label={formatNumber(value)}
        />
        {after ? <Text style={styles.unit}>{after}</Text> : null}
      </View>
      <Text numberOfLines={2} style={styles.label}>
        {t(label)}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: {
    flex: 1,
    minHeight: 78,
    justifyContent: "center",
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderRadius: 18,
    backgroundColor: LaunchColor.card,
  },
  row: { flexDirection: "row", alignItems: "flex-end" },
  // Browsers would rather break a unit in two than let it reach into the padding.
  unit: { ...Type.captionStrong, flexShrink: 0, marginHorizontal: 1, marginBottom: 4, color: LaunchColor.ink },
  figure: { fontWeight: "900", color: LaunchColor.ink },
  label: { ...Type.micro, color: LaunchColor.muted },
});
