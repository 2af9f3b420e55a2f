import { StyleSheet, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { DORM_FRIENDS } from "@/lib/dorm/boardRules";
import { AppIcon } from "@/ui/appIcon";
import { Heading, Note, Paragraph } from "@/ui/text";
import { RevozGold } from "@/ui/tones";

import { DormNightPanel } from "./dormKit";

const STEPS = [
  ["dorm", "dmx2Step1"],
  ["invite", "dmx2Step2"],
  ["night", "dmx2Step3"],
  ["day", "dmx2Step4"],
  ["battle", "dmx2Step5"],
] as const;

export function CreateHero() {
  const { t, formatNumber } = useI18n();
  return (
    <DormNightPanel>
      <Heading>{t("dmx2CreateHeadline")}</Heading>
      <Note>
        {t("dmx2CreateSize", { value0: `${formatNumber(DORM_FRIENDS.min)}–${formatNumber(DORM_FRIENDS.max)}` })}
      </Note>
      {STEPS.map(([icon, text]) => (
        <View key={text} style={styles.step}>
          <AppIcon color={RevozGold.gold} name={icon} size={20} />
          <Paragraph style={styles.text}>{t(text)}</Paragraph>
        </View>
      ))}
    </DormNightPanel>
  );
}

const styles = StyleSheet.create({
  step: { flexDirection: "row", alignItems: "center", gap: 12 },
  text: { flex: 1 },
});
