import { useEffect, useRef } from "react";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { twoDigits } from "@/lib/time/clockTime";

import { usesTwelveHourClock } from "./clockHabits";
import { TypeSize } from "./type";
import { atClock, fromTwelveHour, minuteIndex, minuteValues, WHEEL_ROW_HEIGHT, WHEEL_VISIBLE_ROWS } from "./wheelMath";
import { useWheelTone, WheelInk, WheelPicker, type WheelTone } from "./wheelPicker";

type TimeWheelProps = {
  /** The time shown; its calendar day never changes. */
  value: Date;
  onChange(value: Date): void;
  minuteStep?: number;
  /** Left out, the device's setting and the language decide. */
  hour12?: boolean;
  tone?: WheelTone;
};

const DAY_HOURS = Array.from({ length: 24 }, (_, hour) => twoDigits(hour));
const CLOCK_HOURS = ["12", "1", "2", "3", "4", "5", "6", "7", "8", "9", "10", "11"];

/** Wheels for the hour and the minute and, with a 12-hour clock, for AM and PM. */
export function TimeWheel({ value, onChange, minuteStep, hour12, tone }: TimeWheelProps) {
  const { t, locale } = useI18n();
  const twelve = hour12 ?? usesTwelveHourClock(locale);
  const minutes = minuteValues(minuteStep);
  const hour = value.getHours();
  const shownTone = useWheelTone(tone);

  // Two wheels may settle before the caller has re-rendered: the second builds on it.
  const latest = useRef(value);
  useEffect(() => {
    latest.current = value;
  }, [value]);
  const choose = (change: { hour?: number; minute?: number }) => {
    const { hour: newHour = latest.current.getHours(), minute = latest.current.getMinutes() } = change;
    latest.current = atClock(latest.current, newHour, minute);
    onChange(latest.current);
  };

  return (
    <View style={styles.wheels}>
      <WheelPicker
        label={t("alarmHour")}
        items={twelve ? CLOCK_HOURS : DAY_HOURS}
        loop
        loopCycles={twelve ? 2 : 1}
        selectedIndex={hour}
        onChange={(row) => choose({ hour: row })}
        tone={shownTone}
      />
      <Text aria-hidden style={[styles.colon, { color: WheelInk[shownTone].muted }]}>
        :
      </Text>
      <WheelPicker
        label={t("alarmMinute")}
        items={minutes.map(twoDigits)}
        loop
        selectedIndex={minuteIndex(value.getMinutes(), minutes)}
        onChange={(row) => choose({ minute: minutes[row] ?? 0 })}
        tone={shownTone}
      />
      {twelve ? (
        <WheelPicker
          label={t("whxPeriod")}
          items={[t("whxAm"), t("whxPm")]}
          selectedIndex={hour >= 12 ? 1 : 0}
          onChange={(row) => choose({ hour: fromTwelveHour(latest.current.getHours(), row === 1) })}
          tone={shownTone}
          width={76}
          fontSize={19}
        />
      ) : null}
    </View>
  );
}

/** The time wheel as screens embed it; the clock is always the reader's own. */
export function ClockInput({ value, onChange, minuteStep, tone }: Omit<TimeWheelProps, "hour12">) {
  return <TimeWheel value={value} onChange={onChange} minuteStep={minuteStep} tone={tone} />;
}

const styles = StyleSheet.create({
  wheels: {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: 4,
    height: WHEEL_ROW_HEIGHT * WHEEL_VISIBLE_ROWS,
  },
  colon: { fontSize: TypeSize.heading, fontWeight: "800", marginBottom: 3 },
});
