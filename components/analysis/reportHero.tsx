import { StyleSheet, Text, View } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { highlights, type NightBadge } from "@/lib/analysis/nightBadges";
import { nightView } from "@/lib/analysis/nightView";
import {
  compareWithRecent,
  type ComparisonRow,
  MIN_BASELINE_NIGHTS,
  previousNights,
  recentBest,
} from "@/lib/analysis/recentNights";
import { formatHm } from "@/lib/night/nightTimes";
import type { SleepSummary } from "@/lib/night/types";
import { AppIcon, type IconSpec } from "@/ui/appIcon";
import { FitText } from "@/ui/fitText";
import { ShareKey } from "@/ui/iconKey";
import { CountUp } from "@/ui/motion";
import { Type } from "@/ui/type";

import { type CardTone, cardTone, GOOD_FILL, TOP_COLOR, WATCH_FILL } from "./reportTone";
import { ScoreRing } from "./scoreRing";

export const BADGE_STYLES: Record<NightBadge, { text: TranslationKey; icon: IconSpec }> = {
  best: { text: "rpxBadgeBest", icon: { ios: "crown.fill", android: "workspace_premium" } },
  goal: { text: "rpxBadgeGoal", icon: { ios: "target", android: "track_changes" } },
  efficient: { text: "rpxBadgeEfficient", icon: { ios: "bolt.fill", android: "bolt" } },
  quickSleep: { text: "rpxBadgeQuickSleep", icon: { ios: "moon.zzz.fill", android: "bedtime" } },
  quiet: { text: "rpxBadgeQuiet", icon: { ios: "speaker.slash.fill", android: "volume_off" } },
};

type ReportHeroProps = {
  night: SleepSummary;
  nights: readonly SleepSummary[];
  dark?: boolean;
  onShare?: () => void;
};

/** How the night was, at a glance. */
export function ReportHero({ night, nights, dark = false, onShare }: ReportHeroProps) {
  const { t, locale } = useI18n();
  const tone = cardTone(dark);
  const { score, sleepMs } = nightView(night);
  const badges = highlights(night, nights);
  const comparison = compareWithRecent(night, nights);
  const scoreRow = comparison?.rows.find(({ key }) => key === "score");
  const earlier = previousNights(night, nights).length;
  const best = score !== null && earlier >= MIN_BASELINE_NIGHTS ? recentBest(night, nights) : null;

  return (
    <View style={styles.hero}>
      <View style={styles.top}>
        <ScoreRing score={score} dark={dark}>
          <CountUp value={score} style={[styles.score, { color: tone.ink }]} />
          <Text style={[Type.tiny, { color: tone.muted }]}>{t("sleepScore")}</Text>
        </ScoreRing>
        <View style={styles.facts}>
          <Text style={[Type.caption, { color: tone.muted }]}>{t("reportSleptFor")}</Text>
          <FitText
            text={formatHm(sleepMs, locale).label}
            boxStyle={styles.asleep}
            style={[Type.title, Type.figure, { color: tone.ink }]}
          />
          {scoreRow && comparison ? <DeltaPill row={scoreRow} basis={comparison.basis} tone={tone} /> : null}
          {best === null ? null : (
            <Text style={[Type.micro, { color: tone.muted }]}>
              {t("rpxRecentBest", { value0: earlier + 1, value1: best })}
            </Text>
          )}
        </View>
      </View>
      {badges.length > 0 || onShare ? (
        <View style={styles.badges}>
          {badges.map((badge) => (
            <View key={badge} style={[styles.badge, { backgroundColor: tone.card, borderColor: tone.line }]}>
              <AppIcon name={BADGE_STYLES[badge].icon} size={13} color={badge === "best" ? TOP_COLOR : tone.accent} />
              <Text style={[Type.microStrong, { color: tone.ink }]}>{t(BADGE_STYLES[badge].text)}</Text>
            </View>
          ))}
          {onShare ? (
            <ShareKey
              label={t("rpxShareReport")}
              surface={dark ? "night" : "day"}
              onPress={onShare}
              style={styles.share}
            />
          ) : null}
        </View>
      ) : null}
    </View>
  );
}

function DeltaPill({ row: { delta, better }, basis, tone }: { row: ComparisonRow; basis: number; tone: CardTone }) {
  const { t } = useI18n();
  const text =
    delta === 0
      ? t("rpxVsAverageSame", { value0: basis })
      : t(delta > 0 ? "rpxVsAverageUp" : "rpxVsAverageDown", { value0: Math.abs(delta), value1: basis });
  const look =
    better === null
      ? { fill: tone.track, ink: tone.ink }
      : better
        ? { fill: GOOD_FILL, ink: tone.good }
        : { fill: WATCH_FILL, ink: tone.watch };
  return (
    <View style={[styles.delta, { backgroundColor: look.fill }]}>
      <Text style={[Type.microStrong, { color: look.ink }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  hero: { gap: 14 },
  top: { flexDirection: "row", alignItems: "center", gap: 16 },
  score: { ...Type.figure, fontSize: 44, lineHeight: 50 },
  facts: { flex: 1, minWidth: 0, alignItems: "flex-start", gap: 6 },
  asleep: { maxWidth: "100%" },
  delta: { paddingHorizontal: 8, paddingVertical: 4, borderRadius: 12 },
  badges: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  badge: {
    flexDirection: "row",
    alignItems: "center",
    gap: 5,
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderWidth: 1,
    borderRadius: 999,
  },
  share: { marginLeft: "auto" },
});
