import { StyleSheet, Text, View } from "react-native";

import { SealedBox } from "@/components/companion/ipArt";
import { useI18n } from "@/i18n/language";
import { FitText } from "@/ui/fitText";
import { NightGlass } from "@/ui/glass";
import { PressScale } from "@/ui/pressScale";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

export function BlindBoxStrip({ spots, onPress }: { spots: number | null; onPress: () => void }) {
  const { t, formatNumber } = useI18n();
  const title = t("chbxBoxTitle");
  const subtitle = t("chbxBoxAuto");
  const prize = spots === null ? t("battlePrize") : t("chbxBoxStep3", { value0: formatNumber(spots) });
  return (
    <PressScale
      accessibilityLabel={[title, subtitle, prize].join(", ")}
      accessibilityRole="button"
      onPress={onPress}
      scaleTo={0.98}
    >
      <NightGlass padding={0} radius={22}>
        <View style={styles.row}>
          <View>
            <View style={styles.tilted}>
              <SealedBox size={38} />
            </View>
            <Text style={styles.sparkle}>✦</Text>
          </View>
          <View style={styles.words}>
            <FitText minScale={0.85} style={styles.title} text={title} />
            <Text style={styles.subtitle}>{subtitle}</Text>
          </View>
          <View style={styles.prize}>
            <Text style={styles.prizeText}>🎁 {prize}</Text>
          </View>
          <Text style={styles.chevron}>›</Text>
        </View>
      </NightGlass>
    </PressScale>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8, padding: 12 },
  tilted: { transform: [{ rotate: "-6deg" }] },
  sparkle: { ...Type.tiny, position: "absolute", top: -5, right: -4, color: RevozGold.gold },
  words: { flex: 1 },
  title: { ...Type.captionStrong, color: NightColor.ink },
  subtitle: { ...Type.tiny, color: NightColor.muted },
  prize: {
    maxWidth: "42%",
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: RevozGold.gold,
  },
  prizeText: { ...Type.microStrong, color: NightColor.onAccent, textAlign: "center" },
  chevron: { ...Type.subheading, color: NightColor.muted },
});
