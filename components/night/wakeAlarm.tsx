import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";

import { useI18n } from "@/i18n/language";
import { formatClockDate } from "@/lib/night/deviceClock";
import { shiftAlarm } from "@/lib/night/nightTimes";
import { clockDate, minuteOfDay } from "@/lib/time/clockTime";
import { AlarmTimePicker } from "@/ui/alarmTimePicker";
import { Pressable } from "@/ui/pressable";
import { PressScale } from "@/ui/pressScale";
import { NightColor } from "@/ui/tones";
import { ButtonMetrics, Type, TypeWeight } from "@/ui/type";

type WakeAlarmProps = { alarm: Date; disabled: boolean; onChange: (alarm: Date) => void };

const STEP_MINUTES = 15;

/** When to wake up, and the ways to change it. */
export function WakeAlarm({ alarm, disabled, onChange }: WakeAlarmProps) {
  const { t, locale } = useI18n();
  const [picking, setPicking] = useState(false);
  const time = formatClockDate(alarm, locale);
  const shift = (minutes: number) => onChange(shiftAlarm(alarm, minutes));
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <AlarmStep disabled={disabled} label={t("alarmEarlier")} onPress={() => shift(-STEP_MINUTES)} sign="−" />
        <PressScale
          accessibilityLabel={`${t("alarmEditTime")}, ${time}`}
          accessibilityRole="button"
          disabled={disabled}
          hitSlop={8}
          onPress={() => setPicking(true)}
          scaleTo={0.95}
          style={styles.shrinking}
        >
          <Animated.View key={time} entering={FadeIn.duration(200)}>
            <Text adjustsFontSizeToFit numberOfLines={1} style={styles.time}>
              {time}
            </Text>
          </Animated.View>
        </PressScale>
        <AlarmStep disabled={disabled} label={t("alarmLater")} onPress={() => shift(STEP_MINUTES)} sign="+" />
      </View>
      {/* The time above is the control that screen readers and keys find. */}
      <Pressable aria-hidden disabled={disabled} hitSlop={8} onPress={() => setPicking(true)} tabIndex={-1}>
        <Text style={styles.caption}>{t("slxAlarmCaption")}</Text>
      </Pressable>
      {picking && (
        <AlarmTimePicker
          onCancel={() => setPicking(false)}
          onSave={(picked) => {
            onChange(picked);
            setPicking(false);
          }}
          value={clockDate(minuteOfDay(alarm))}
        />
      )}
    </View>
  );
}

type AlarmStepProps = { sign: "−" | "+"; label: string; disabled: boolean; onPress: () => void };

function AlarmStep({ sign, label, disabled, onPress }: AlarmStepProps) {
  return (
    <PressScale
      accessibilityLabel={label}
      accessibilityRole="button"
      accessibilityState={{ disabled }}
      disabled={disabled}
      hitSlop={10}
      onPress={onPress}
      scaleTo={0.88}
      style={[styles.step, disabled && styles.off]}
    >
      <Text style={styles.sign}>{sign}</Text>
    </PressScale>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: "center", gap: 4 },
  row: { flexDirection: "row", alignItems: "center", gap: 18 },
  shrinking: { flexShrink: 1 },
  time: { ...Type.figure, fontSize: 48, lineHeight: 58, color: NightColor.ink },
  caption: { ...Type.caption, color: NightColor.muted, textAlign: "center" },
  step: {
    width: ButtonMetrics.iconKeyCompact,
    height: ButtonMetrics.iconKeyCompact,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: ButtonMetrics.iconKeyCompact / 2,
    backgroundColor: "rgba(240, 237, 245, 0.1)",
  },
  off: { opacity: 0.4 },
  sign: { fontSize: 20, lineHeight: 24, fontWeight: TypeWeight.regular, color: NightColor.ink },
});
