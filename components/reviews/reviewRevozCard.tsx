import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";

import type { ReviewCardState } from "@/lib/reviews/periodFigures";
import { useFormat } from "@/lib/reviews/useFormat";
import { AppIcon } from "@/ui/appIcon";
import { FitText } from "@/ui/fitText";
import { PressScale } from "@/ui/pressScale";
import { ProgressBar } from "@/ui/progressBar";
import { STACK_TONES } from "@/ui/stackedCards";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { PreviewBars, type PreviewBarsProps } from "./previewBars";
import { Verdict } from "./verdict";

const CardColor = {
  gold: STACK_TONES.gold.fill,
  ink: STACK_TONES.plum.ink,
  track: STACK_TONES.plum.track,
  panel: STACK_TONES.violet.fill,
  border: "rgba(242,181,58,0.32)",
  violetDisc: "rgba(116,85,142,0.35)",
  goldDisc: "rgba(242,181,58,0.10)",
  waiting: "rgba(201,182,218,0.16)",
};

type ReviewRevozCardProps = PreviewBarsProps & {
  kicker: string;
  title: string;
  score: number | null;
  verdict: string | null;
  state: ReviewCardState;
  stats?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Invites into a review, or tells how many nights it still needs. */
export function ReviewRevozCard(props: ReviewRevozCardProps) {
  const { kicker, title, bars, firstLabel, lastLabel, score, state, stats, onPress, style } = props;
  const { t, figure } = useFormat();
  const { ready, toGo, progress, have, need } = state;
  const verdict = ready ? props.verdict : null;
  const status = ready ? t("rcxReady") : t("rcxToGo", { value0: toGo });
  return (
    <PressScale
      accessibilityRole="button"
      accessibilityLabel={[kicker, title, status, stats, verdict, t("rcxOpenReview")].filter(Boolean).join(", ")}
      scaleTo={0.975}
      onPress={onPress}
      style={[styles.card, style]}
    >
      <View style={styles.violetDisc} />
      <View style={styles.goldDisc} />
      <View style={styles.row}>
        <View style={styles.crest}>
          <AppIcon name={{ ios: "crown.fill", android: "workspace_premium" }} size={22} color={NightColor.onAccent} />
        </View>
        <View style={styles.titles}>
          <FitText text={kicker} minScale={0.8} style={styles.kicker} />
          <View style={styles.row}>
            <Text numberOfLines={2} style={styles.title}>
              {title}
            </Text>
            <View style={[styles.chip, ready && styles.chipReady]}>
              {ready && <View style={styles.dot} />}
              <Text numberOfLines={1} style={[styles.status, ready && styles.onFill]}>
                {status}
              </Text>
            </View>
          </View>
        </View>
      </View>
      <View style={[styles.row, styles.panel]}>
        <PreviewBars bars={bars} firstLabel={firstLabel} lastLabel={lastLabel} />
        <View style={styles.average}>
          <Text style={styles.score}>{figure(score)}</Text>
          <Text numberOfLines={2} style={styles.caption}>
            {t("averageScore")}
          </Text>
        </View>
      </View>
      {verdict ? <Verdict text={verdict} type={Type.bodyStrong} lines={3} /> : null}
      {!ready && (
        <View style={styles.progress}>
          <ProgressBar fill={CardColor.gold} height={8} progress={Math.max(0.04, progress)} track={CardColor.track} />
          <Text style={styles.small}>{t("rcxProgress", { value0: have, value1: need })}</Text>
        </View>
      )}
      <View style={styles.row}>
        <Text numberOfLines={1} style={[styles.small, styles.stats]}>
          {stats}
        </Text>
        <View style={styles.pill}>
          <Text style={[Type.captionStrong, styles.onFill]}>{`${t("rcxOpenReview")} →`}</Text>
        </View>
      </View>
    </PressScale>
  );
}

const disc = (size: number, top: number, right: number, backgroundColor: string) =>
  ({ position: "absolute", top, right, width: size, height: size, borderRadius: size / 2, backgroundColor }) as const;

const styles = StyleSheet.create({
  card: {
    gap: 14,
    padding: 16,
    overflow: "hidden",
    borderRadius: 24,
    borderWidth: 1,
    borderColor: CardColor.border,
    backgroundColor: NightColor.card,
  },
  violetDisc: disc(180, -80, -60, CardColor.violetDisc),
  goldDisc: disc(56, -14, 84, CardColor.goldDisc),
  row: { flexDirection: "row", alignItems: "center", gap: 10 },
  crest: {
    alignItems: "center",
    justifyContent: "center",
    width: 42,
    height: 42,
    borderRadius: 14,
    backgroundColor: CardColor.gold,
  },
  titles: { flex: 1, minWidth: 0, gap: 3 },
  kicker: { ...Type.tiny, letterSpacing: 0.8, color: CardColor.gold },
  title: { ...Type.subheading, flex: 1, color: CardColor.ink },
  chip: {
    flexDirection: "row",
    alignItems: "center",
    gap: 5,
    maxWidth: 120,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    backgroundColor: CardColor.waiting,
  },
  chipReady: { backgroundColor: CardColor.gold },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: NightColor.onAccent },
  status: { ...Type.microStrong, flexShrink: 1, color: NightColor.accent },
  onFill: { color: NightColor.onAccent },
  panel: { padding: 12, borderRadius: 16, backgroundColor: CardColor.panel },
  average: { alignItems: "center", width: 64 },
  score: { ...Type.title, ...Type.figure, color: CardColor.ink },
  caption: { ...Type.tiny, textAlign: "center", color: NightColor.muted },
  progress: { gap: 8 },
  small: { ...Type.micro, color: NightColor.muted },
  stats: { flex: 1 },
  pill: { paddingHorizontal: 14, paddingVertical: 8, borderRadius: 17, backgroundColor: NightColor.accent },
});
