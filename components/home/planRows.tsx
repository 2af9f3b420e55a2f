import { StyleSheet, Text, useWindowDimensions, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { PlanStep } from "@/lib/home/usePlanSteps";
import type { PlanTimes } from "@/lib/home/usePlanTimes";
import type { PlanItemId } from "@/lib/plan/bedtimePlan";
import { AppIcon } from "@/ui/appIcon";
import { FitText } from "@/ui/fitText";
import { PressScale } from "@/ui/pressScale";
import { StrikeText, TickMark } from "@/ui/tick";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

const DAY_ROWS = [
  { time: "bedtime", icon: { ios: "bed.double.fill", android: "king_bed" }, label: "homeRowBedtime" },
  { time: "wake", icon: { ios: "clock.fill", android: "schedule" }, label: "homeRowWake" },
  { time: "reminder", icon: { ios: "bell.fill", android: "notifications" }, label: "homeRowReminder" },
] as const;

export function DayRows(times: PlanTimes) {
  const { t, clockAtMinutes } = useI18n();
  return DAY_ROWS.map(({ time, icon, label }) => (
    <View key={time} accessible style={styles.row}>
      <AppIcon name={icon} size={16} surface="night" />
      <FitText boxStyle={styles.name} style={styles.muted} text={t(label)} />
      <Text numberOfLines={1} style={[styles.value, !times.isSet && styles.unset]}>
        {times.isSet ? clockAtMinutes(times[time]) : t(time === "reminder" ? "homeRowWithPlan" : "homeRowPending")}
      </Text>
    </View>
  ));
}

/** Below this width the longer steps would be cut off at their full size. */
const NARROW_WINDOW = 350;

type EveningRowsProps = { steps: readonly PlanStep[]; bedtime: number; onPress(id: PlanItemId): void };

export function EveningRows({ steps, bedtime, onPress }: EveningRowsProps) {
  const { t, clockAtMinutes } = useI18n();
  const narrow = useWindowDimensions().width < NARROW_WINDOW;
  if (steps.length === 0) return <Text style={[styles.muted, styles.empty]}>{t("planEmpty")}</Text>;
  return steps.map(({ id, offset, label, ticked, hint }) => (
    <PressScale
      key={id}
      accessibilityHint={hint ? t(hint) : undefined}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: ticked }}
      onPress={() => onPress(id)}
      scaleTo={0.98}
      style={styles.row}
    >
      <TickMark checked={ticked} fill={NightColor.accent} ink={NightColor.onAccent} size={17} style={styles.tick} />
      <Text style={styles.muted}>{clockAtMinutes(bedtime + offset)}</Text>
      <StrikeText
        color={NightColor.muted}
        done={ticked}
        style={styles.step}
        textStyle={[styles.value, narrow && Type.captionStrong]}
      >
        {label}
      </StrikeText>
    </PressScale>
  ));
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 10, minHeight: 40 },
  name: { width: 64 },
  muted: { ...Type.caption, color: NightColor.muted, fontVariant: ["tabular-nums"] },
  value: { ...Type.bodyStrong, flexShrink: 1, color: NightColor.ink },
  unset: { ...Type.body, color: NightColor.muted },
  step: { flexShrink: 1 },
  tick: { borderWidth: 1.5, borderColor: NightColor.muted },
  empty: { paddingVertical: 10 },
});
