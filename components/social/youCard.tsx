import { Image } from "expo-image";
import { StyleSheet, Text, View } from "react-native";

import { CHALLENGE_ART } from "@/components/challenge/challengeArt";
import { useI18n } from "@/i18n/language";
import { NO_FIGURE } from "@/lib/reviews/wording";
import { boardValue, SORT_TEXTS } from "@/lib/social/boardRules";
import type { SocialSort, Standing } from "@/lib/social/types";
import { NightGlass } from "@/ui/glass";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

const { image, aspect } = CHALLENGE_ART.leaderboard;

export function YouCard({ you, sort }: { you: Standing | null; sort: SocialSort }) {
  const { t, formatNumber } = useI18n();
  const column = t(SORT_TEXTS[sort].column);
  const rank = you ? formatNumber(you.rank) : NO_FIGURE;
  const value = you ? boardValue(sort, you, formatNumber) : NO_FIGURE;
  return (
    <View
      accessibilityLabel={`${t("socialYourRank")} ${rank}, ${column} ${value}`}
      accessibilityRole="summary"
      accessible
    >
      <NightGlass padding={0} radius={22} style={styles.card}>
        <Figure label={t("socialYourRank")} value={you ? `#${rank}` : rank} />
        <View style={styles.divider} />
        <Figure label={column} value={value} />
        <Image accessibilityLabel="" contentFit="contain" source={image} style={styles.art} />
      </NightGlass>
    </View>
  );
}

function Figure({ label, value }: { label: string; value: string }) {
  return (
    <View style={styles.figure}>
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <Text numberOfLines={1} style={styles.value}>
        {value}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "center", gap: 12, paddingLeft: 16, paddingRight: 8, paddingVertical: 4 },
  figure: { flexGrow: 1, flexShrink: 1 },
  label: { ...Type.micro, color: NightColor.muted },
  value: { ...Type.heading, color: NightColor.ink, fontVariant: ["tabular-nums"] },
  divider: { width: 1, height: 34, opacity: 0.3, backgroundColor: NightColor.muted },
  art: { height: 64, aspectRatio: aspect },
});
