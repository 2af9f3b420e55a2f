import { StyleSheet, Text, View } from "react-native";

import { BADGE_STYLES } from "@/components/analysis/reportHero";
import { cardTone, GOOD_FILL, WATCH_FILL } from "@/components/analysis/reportTone";
import { useI18n } from "@/i18n/language";
import { highlights } from "@/lib/analysis/nightBadges";
import { compareWithRecent } from "@/lib/analysis/recentNights";
import type { SleepSummary } from "@/lib/night/types";
import { GlassInk } from "@/ui/glass";
import { RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

/** How the night stands beside the ones before it, and what is best about it. */
export function BriefPills({ night, nights }: { night: SleepSummary; nights: readonly SleepSummary[] }) {
  const { t } = useI18n();
  const comparison = compareWithRecent(night, nights);
  const score = comparison?.rows.find(({ key }) => key === "score");
  const [badge] = highlights(night, nights);
  if (!score && !badge) return null;
  return (
    <View style={styles.pills}>
      {comparison && score && (
        <Pill {...(score.better === false ? WATCH : GOOD)}>
          {score.delta === 0
            ? t("rpxVsAverageSame", { value0: comparison.basis })
            : `${score.delta > 0 ? "+" : "−"}${Math.abs(score.delta)} ${t("rpxVsAvgShort")}`}
        </Pill>
      )}
      {badge && <Pill {...GOLD}>{`✦ ${t(BADGE_STYLES[badge].text)}`}</Pill>}
    </View>
  );
}

function Pill({ fill, ink, children }: { fill: string; ink: string; children: string }) {
  return (
    <View style={[styles.pill, { backgroundColor: fill }]}>
      <Text style={[Type.microStrong, { color: ink }]}>{children}</Text>
    </View>
  );
}

const { good, watch } = cardTone(false);
const GOOD = { fill: GOOD_FILL, ink: good };
const WATCH = { fill: WATCH_FILL, ink: watch };
const GOLD = { fill: RevozGold.gold, ink: GlassInk.gold.text };

const styles = StyleSheet.create({
  pills: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", gap: 6 },
  pill: { paddingHorizontal: 10, paddingVertical: 5, borderRadius: 999 },
});
