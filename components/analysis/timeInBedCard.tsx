import { StyleSheet, Text, View } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import { GOAL_MS, nightView } from "@/lib/analysis/nightView";
import { timeSplit } from "@/lib/analysis/timeSplit";
import { formatHm } from "@/lib/night/nightTimes";
import type { SleepSummary } from "@/lib/night/types";
import { Grow } from "@/ui/motion";
import { Type } from "@/ui/type";

import { percent, SplitBar } from "./chart";
import { STAGE_COLORS } from "./nightLegend";
import { Card, Dot } from "./reportCard";
import { cardTone, GOOD_COLOR, ReportColor } from "./reportTone";

const GOAL_HOURS = GOAL_MS / 3_600_000;

const SPLIT_COLORS = {
  latency: "#C9B6DA",
  asleep: "#7A6CF0",
  unobserved: "rgba(138,130,156,0.45)",
  awake: STAGE_COLORS.awake,
};

type SplitSegment = { key: keyof typeof SPLIT_COLORS; ms: number; label: TranslationKey };
type SplitMark = { key: string; at: string | null; label: TranslationKey };

/** Where the time in bed went, and how near the sleep came to the goal. */
export function TimeInBedCard({ night, dark = true }: { night: SleepSummary; dark?: boolean }) {
  const { t, locale, clock24 } = useI18n();
  const tone = cardTone(dark);
  const { goalPercent, sleepMs } = nightView(night);
  const split = timeSplit(night);
  const total = Math.max(1, split.inBedMs);
  const hm = (ms: number) => formatHm(ms, locale).label;

  const all: SplitSegment[] = [
    { key: "latency", ms: split.latencyMs ?? 0, label: "rpxSplitLatency" },
    { key: "asleep", ms: split.sleepMs, label: "rpxSplitAsleep" },
    { key: "unobserved", ms: split.unobservedMs, label: "rpxSplitUnobserved" },
    { key: "awake", ms: split.awakeMs, label: "rpxSplitAwake" },
  ];
  const segments = all.filter(({ key, ms }) => ms > 0 || key === "asleep");
  const marks: SplitMark[] = [
    { key: "bed", at: split.inBedAt, label: "deepInBed" },
    { key: "asleep", at: split.asleepAt, label: "deepAsleep" },
    { key: "woke", at: split.wokeAt, label: "deepWoke" },
    { key: "up", at: split.upAt, label: "rpxUp" },
  ];
  const reached = goalPercent === 100;

  return (
    <Card
      dark={dark}
      title={t("rpxTimeInBed")}
      right={<Text style={[Type.bodyStrong, { color: tone.ink }]}>{hm(split.inBedMs)}</Text>}
    >
      <SplitBar
        tone={tone}
        parts={segments.map(({ key, ms }) => ({ key, color: SPLIT_COLORS[key], share: ms / total }))}
      />
      <View style={styles.legend}>
        {segments.map(({ key, ms, label }) => (
          <View key={key} style={styles.line}>
            <Dot color={SPLIT_COLORS[key]} />
            <Text style={[Type.caption, styles.fill, { color: tone.ink }]}>{t(label)}</Text>
            <Text style={[Type.captionStrong, { color: tone.ink }]}>{hm(ms)}</Text>
            <Text style={[Type.micro, styles.share, { color: tone.muted }]}>{percent(ms, total)}</Text>
          </View>
        ))}
      </View>
      <View style={[styles.marks, { backgroundColor: tone.inset }]}>
        {marks.map(({ key, at, label }) =>
          at === null ? null : (
            <View key={key} style={styles.mark}>
              <Text style={[Type.bodyStrong, styles.clock, { color: tone.ink }]}>{clock24(at)}</Text>
              <Text numberOfLines={1} style={[Type.tiny, { color: tone.muted }]}>
                {t(label)}
              </Text>
            </View>
          ),
        )}
      </View>
      <View style={[styles.rule, { backgroundColor: tone.line }]} />
      <View style={styles.line}>
        <Text style={[Type.caption, styles.fill, { color: tone.ink }]}>
          {reached
            ? t("rpxGoalMet", { value0: GOAL_HOURS })
            : t("rpxGoalProgress", { value0: hm(sleepMs), value1: GOAL_HOURS })}
        </Text>
        <Text style={[Type.captionStrong, { color: tone.ink }]}>{goalPercent}%</Text>
      </View>
      <View aria-hidden style={[styles.goal, { backgroundColor: tone.track }]}>
        <Grow axis="x" delay={200}>
          <View
            style={[
              styles.goal,
              { width: `${Math.max(3, goalPercent)}%`, backgroundColor: reached ? GOOD_COLOR : ReportColor.accent },
            ]}
          />
        </Grow>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  legend: { gap: 6 },
  line: { flexDirection: "row", alignItems: "center", gap: 8 },
  fill: { flex: 1, minWidth: 0 },
  share: { width: 40, textAlign: "right", fontVariant: ["tabular-nums"] },
  marks: { flexDirection: "row", paddingVertical: 12, paddingHorizontal: 4, borderRadius: 14 },
  mark: { flex: 1, minWidth: 0, alignItems: "center", gap: 2 },
  clock: { fontVariant: ["tabular-nums"] },
  rule: { height: StyleSheet.hairlineWidth },
  goal: { height: 8, borderRadius: 4, overflow: "hidden" },
});
