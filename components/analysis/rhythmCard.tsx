import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { MIN_RHYTHM_NIGHTS, rhythm, type SleepWindow, sleepWindows, windowAxis } from "@/lib/analysis/rhythm";
import type { SleepSummary } from "@/lib/night/types";
import { HOUR_MINUTES } from "@/lib/time/durations";
import { eveningToClock } from "@/lib/time/eveningClock";
import { Type } from "@/ui/type";

import { shortDay, spokenDay } from "./chart";
import { Card, Row, Status } from "./reportCard";
import { type CardTone, cardTone, ReportColor } from "./reportTone";

/** A closer bedtime is the usual one. */
const ON_TIME_MIN = 10;

type RhythmCardProps = { night: SleepSummary; nights: readonly SleepSummary[]; dark?: boolean };

/** Whether the times of a night are known, without which there is nothing to draw. */
export function hasRhythm(night: SleepSummary, nights: readonly SleepSummary[]): boolean {
  return sleepWindows(night, nights).some(({ current }) => current);
}

/** When the last nights began and ended, on one clock. */
export function RhythmCard({ night, nights, dark = true }: RhythmCardProps) {
  const { t, clock24 } = useI18n();
  const tone = cardTone(dark);
  const windows = sleepWindows(night, nights);
  const axis = windowAxis(windows);
  if (!axis || !windows.some(({ current }) => current)) return null;

  const bedtimes = rhythm(windows);
  const missing = MIN_RHYTHM_NIGHTS - windows.length;
  const relative = (delta: number) => {
    if (Math.abs(delta) < ON_TIME_MIN) return t("rpxOnTime");
    return t(delta > 0 ? "rpxLater" : "rpxEarlier", { value0: Math.abs(delta) });
  };
  const minutes = (value: number) => t("reportMinutes", { value0: value });

  return (
    <Card
      dark={dark}
      title={t("rpxRhythmTitle")}
      sub={t("rpxRhythmSub", { value0: windows.length, count: windows.length })}
    >
      <Windows windows={windows} axis={axis} tone={tone} dark={dark} />
      {bedtimes ? (
        <>
          <Row
            dark={dark}
            label={t("rpxTonightBed")}
            value={`${clock24(night.startedAt)} · ${relative(bedtimes.bedDeltaMin)}`}
          />
          <Row
            dark={dark}
            label={t("rpxTonightUp")}
            value={`${clock24(night.endedAt)} · ${relative(bedtimes.wakeDeltaMin)}`}
          />
          <Row dark={dark} label={t("rpxBedSpread")} value={minutes(bedtimes.bedSpreadMin)} />
          <Row dark={dark} label={t("rpxWakeSpread")} value={minutes(bedtimes.wakeSpreadMin)} />
          <View style={styles.verdict}>
            <Status dark={dark} good={bedtimes.steady} />
            <Text style={[Type.caption, styles.fill, { color: tone.muted }]}>
              {t(bedtimes.steady ? "rpxSteady" : "rpxUnsteady")}
            </Text>
          </View>
        </>
      ) : (
        <Text style={[Type.caption, { color: tone.muted }]}>
          {t("rpxRhythmNeedMore", { value0: missing, count: missing })}
        </Text>
      )}
    </Card>
  );
}

type WindowsProps = {
  windows: readonly SleepWindow[];
  axis: { from: number; to: number };
  tone: CardTone;
  dark: boolean;
};

function Windows({ windows, axis: { from, to }, tone, dark }: WindowsProps) {
  const { t, clockAtMinutes, formatDate } = useI18n();
  const span = to - from;
  const place = (minute: number) => `${((minute - from) / span) * 100}%` as const;
  const clock = (minute: number) => clockAtMinutes(eveningToClock(minute));
  const step = HOUR_MINUTES * Math.max(1, Math.ceil(span / HOUR_MINUTES / 5));
  const hours = Array.from({ length: Math.floor(span / step) + 1 }, (_, index) => from + index * step);
  const told = windows.map(
    (window) => `${spokenDay(window, formatDate)} ${clock(window.start)} – ${clock(window.end)}`,
  );
  const barOf = ({ start, end, current }: SleepWindow) => ({
    left: place(start),
    right: place(from + to - end),
    backgroundColor: current ? tone.accent : dark ? "rgba(201,182,218,0.35)" : ReportColor.lavender,
  });

  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`${t("rpxRhythmTitle")}: ${told.join(", ")}`}
      style={styles.windows}
    >
      {windows.map((window) => (
        <View key={window.sessionId} style={styles.window}>
          <Text
            maxFontSizeMultiplier={1.2}
            numberOfLines={1}
            style={[styles.day, { color: window.current ? tone.ink : tone.muted }]}
          >
            {shortDay(window)}
          </Text>
          <View style={[styles.track, { backgroundColor: tone.inset }]}>
            <View style={[styles.bar, barOf(window)]} />
            {window.asleep === null ? null : <View style={[styles.asleep, { left: place(window.asleep) }]} />}
          </View>
        </View>
      ))}
      <View style={styles.window}>
        <View style={styles.day} />
        <View style={styles.hours}>
          {hours.map((minute) => (
            <Text
              key={minute}
              maxFontSizeMultiplier={1.2}
              style={[styles.hour, { left: place(minute), color: tone.muted }]}
            >
              {clock(minute)}
            </Text>
          ))}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minWidth: 0 },
  verdict: { flexDirection: "row", alignItems: "center", gap: 10 },
  windows: { gap: 6 },
  window: { flexDirection: "row", alignItems: "center", gap: 8 },
  day: { ...Type.tiny, width: 38 },
  track: { flex: 1, height: 14, borderRadius: 7 },
  bar: { position: "absolute", top: 2, bottom: 2, borderRadius: 5 },
  hours: { flex: 1, height: 16 },
  hour: { ...Type.tiny, position: "absolute", width: 40, marginLeft: -20, textAlign: "center" },
  asleep: { position: "absolute", top: 0, bottom: 0, width: 2, marginLeft: -1, backgroundColor: "#FFFFFF" },
});
