import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useAiReading } from "@/lib/analysis/useAiReading";
import type { SleepSummary } from "@/lib/night/types";
import { BuddyDisc } from "@/ui/chat";
import { GlassCard, GlassInk } from "@/ui/glass";
import { NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

/** The night in the companion's words. */
export function ReadingCard({ night, nights }: { night: SleepSummary; nights: readonly SleepSummary[] }) {
  const { t } = useI18n();
  const { buddyId, headline } = useAiReading(night, nights);
  return (
    <GlassCard padding={12} style={styles.card} tone="dark">
      <BuddyDisc color={NightColor.lavender} id={buddyId} size={40} />
      <View style={styles.words}>
        <Text style={styles.name}>{t("homeZevivuAi")}</Text>
        <Text numberOfLines={3} style={styles.line}>
          {headline}
        </Text>
      </View>
    </GlassCard>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: "row", alignItems: "center", gap: 12 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { ...Type.microStrong, color: RevozGold.gold },
  line: { ...Type.captionStrong, color: GlassInk.dark.text },
});
