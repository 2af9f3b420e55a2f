import { type StyleProp, StyleSheet, Text, useWindowDimensions, View, type ViewStyle } from "react-native";

import { useI18n } from "@/i18n/language";
import { spokenSentences } from "@/i18n/sentences";
import { useIpLaunch } from "@/lib/features/launchCountdown";
import { useIpLaunchTag } from "@/lib/features/launchTexts";
import { Tag } from "@/ui/chip";
import { FitText } from "@/ui/fitText";
import { HomeRevoz, NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { CandyMachine } from "./candyMachine";

const BROWN = "#3A2E12";
const TAG_EDGE = "rgba(246,210,122,0.5)";

type Styled = { style?: StyleProp<ViewStyle> };

/** When the first characters arrive; nothing once they have. */
export function IpLaunchTag({ tone = "dark", style }: Styled & { tone?: "dark" | "light" }) {
  const label = useIpLaunchTag();
  if (label === null) return null;
  return tone === "dark" ? (
    <Tag fill={HomeRevoz.soft} ink={RevozGold.gold} label={label} style={[styles.pill, styles.outlined, style]} />
  ) : (
    <Tag fill={RevozGold.gold} ink={BROWN} label={label} style={[styles.pill, style]} />
  );
}

/** Counts the days until the first characters arrive; nothing once they have. */
export function IpLaunchBanner({ style }: Styled) {
  const { t, formatDate, formatNumber } = useI18n();
  const { launched, daysLeft, at } = useIpLaunch();
  // On the narrowest phones the picture gives way, or the title would lose its date.
  const artSize = useWindowDimensions().width < 360 ? 40 : 68;
  if (launched) return null;
  const eyebrow = t("iplEyebrow");
  const title = t("iplBannerTitle", { value0: formatDate(at, { month: "long", day: "numeric" }) });
  const body = t("iplBannerBody");
  const count = formatNumber(daysLeft);
  const unit = t(daysLeft === 1 ? "iplDayLeft" : "iplDaysLeft");
  return (
    <View
      accessibilityLabel={spokenSentences([eyebrow, title, body, `${count} ${unit}`])}
      accessibilityRole="summary"
      accessible
      style={[styles.banner, style]}
    >
      <CandyMachine size={artSize} />
      <View style={styles.words}>
        <Tag fill={RevozGold.gold} ink={BROWN} label={`✦ ${eyebrow}`} style={styles.pill} />
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={2} style={styles.muted}>
          {body}
        </Text>
      </View>
      <View style={styles.countBox}>
        <FitText boxStyle={styles.countLine} style={styles.count} text={count} />
        <Text numberOfLines={2} style={[styles.muted, styles.unit]}>
          {unit}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: "flex-start" },
  outlined: { borderWidth: 1, borderColor: TAG_EDGE },
  banner: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    padding: 10,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: RevozGold.lineDark,
    backgroundColor: NightColor.card,
  },
  words: { flex: 1, gap: 4 },
  title: { ...Type.captionStrong, color: NightColor.ink },
  muted: { ...Type.tiny, color: NightColor.muted },
  countBox: { width: 52, alignItems: "center", padding: 4, borderRadius: 14, backgroundColor: HomeRevoz.soft },
  countLine: { maxWidth: "100%" },
  count: { ...Type.title, ...Type.figure, color: RevozGold.gold },
  unit: { textAlign: "center" },
});
