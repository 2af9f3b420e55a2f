/*
 * Panel for logging a caffeine drink: choose drink, size and time, add it, and remove today's
 * entries again. The choices live in one picks object, while the log comes from useCaffeineLog and
 * is changed through its add and remove. A null time runs through the whole panel as "now", from
 * the nudge chips to the button label and the call that adds the entry.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";

import { type TranslationKey, useI18n } from "@/i18n/language";
import {
  CAFFEINE_DRINKS,
  CAFFEINE_SIZES,
  type CaffeineDrink,
  caffeineMg,
  caffeineOn,
  type CaffeineSize,
  emptyCaffeineLog,
} from "@/lib/life/caffeineLog";
import { iconLabel } from "@/lib/life/lifeCopy";
import { useCaffeineLog } from "@/lib/life/useCaffeineLog";
import { HOUR, MINUTE } from "@/lib/time/durations";
import { useMinuteClock } from "@/lib/app/useMinuteClock";
import { Button } from "@/ui/button";
import { Chip, ChipRow } from "@/ui/chip";
import { PressScale } from "@/ui/pressScale";
import { Subheading } from "@/ui/text";
import { DayColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { LifeColor, look } from "./lifeLook";
import { DayPanel } from "./panels";

/**
 * In minutes, unlike the limit below, which is in milliseconds. The number also goes into the
 * labels of both chips.
 */
const NUDGE_MIN = 15;
const LONGEST_AGO_MS = 16 * HOUR;

/**
 * Keyed by the drink type, so a new drink fails the type check until it has an icon and a label
 * here.
 */
const DRINK_COPY: Record<CaffeineDrink, { icon: string; label: TranslationKey }> = {
  coffee: { icon: "☕", label: "lifxCafCoffee" },
  tea: { icon: "🫖", label: "lifxCafTea" },
  matcha: { icon: "🍵", label: "lifxCafMatcha" },
  energy: { icon: "⚡", label: "lifxCafEnergy" },
};
const SIZE_COPY: Record<CaffeineSize, TranslationKey> = { s: "lifxCafSizeS", m: "lifxCafSizeM", l: "lifxCafSizeL" };

/** `time` is null for now. */
type Picks = { drink: CaffeineDrink; size: CaffeineSize; time: Date | null; logged: boolean };

/**
 * Moves the time by one step and keeps it between 16 hours ago and now. At 10:00 a null time
 * nudged back gives 09:45; nudged forward at that same moment it would reach 10:00, which is not
 * before now, so it becomes null again. If the clock has moved on to 10:02, the step forward gives
 * a real 10:00 and one more press is needed to return to null.
 */
function nudged(time: Date | null, direction: 1 | -1): Date | null {
  const now = Date.now();
  const moved = (time?.getTime() ?? now) + direction * NUDGE_MIN * MINUTE;
  // The floor is measured from the present at each press. At 10:00 it lies at 18:00 the day
  // before, and further presses back stay there.
  return moved < now ? new Date(Math.max(moved, now - LONGEST_AGO_MS)) : null;
}

// The log shows a change at once, and writes it again with the next one.
const ignore = () => undefined;

export function CaffeineQuickAdd({ showMonth = true }: { showMonth?: boolean }) {
  const { t, clock24 } = useI18n();
  const { log, add, remove } = useCaffeineLog();
  // Until the log has loaded, an empty one takes its place so the panel can draw its "none today"
  // state. The add button stays disabled meanwhile, since it checks the real log.
  const today = caffeineOn(log ?? emptyCaffeineLog, useMinuteClock());
  const [picks, setPicks] = useState<Picks>({ drink: "coffee", size: "m", time: null, logged: false });
  const { drink, size, time, logged } = picks;
  // The order of the spreads matters. Clearing logged first makes any new choice remove the
  // "added" message, while logDrink can still set it to true because its change is spread last.
  const pick = (change: Partial<Picks>) => setPicks({ ...picks, logged: false, ...change });
  const when = time ? clock24(time) : t("lifxCafNow");
  // The form doesn't wait for the add to finish: the message shows and the time returns to now
  // straight away. Drink and size stay, so a second press logs the same drink again at the present
  // time.
  const logDrink = () => {
    add(drink, size, time).catch(ignore);
    pick({ time: null, logged: true });
  };

  return (
    <DayPanel>
      <View style={[look.wrap, styles.head]}>
        <Subheading style={look.dayTitle}>☕ {t("lifxCafTitle")}</Subheading>
        <Text style={look.dayNote}>
          {today.mg > 0 ? t("lifxCafToday", { value0: today.mg }) : t("lifxCafTodayNone")}
        </Text>
      </View>
      <ChipRow>
        {CAFFEINE_DRINKS.map((id) => (
          <Chip
            key={id}
            label={iconLabel(t, DRINK_COPY[id])}
            onPress={() => pick({ drink: id })}
            selected={id === drink}
          />
        ))}
      </ChipRow>
      <View style={look.row}>
        {CAFFEINE_SIZES.map((id) => (
          <SizeBox
            key={id}
            mg={caffeineMg(drink, id)}
            onPress={() => pick({ size: id })}
            selected={id === size}
            size={id}
          />
        ))}
      </View>
      <View style={[look.row, styles.timeRow]}>
        <Chip
          height={34}
          label={t("lifxCafEarlier", { value0: NUDGE_MIN })}
          onPress={() => pick({ time: nudged(time, -1) })}
        />
        <Text accessibilityLiveRegion="polite" style={styles.clock}>
          {when}
        </Text>
        <Chip
          disabled={!time}
          height={34}
          label={t("lifxCafLater", { value0: NUDGE_MIN })}
          onPress={() => pick({ time: nudged(time, 1) })}
        />
      </View>
      <Button
        disabled={!log}
        label={
          !time && drink === "coffee"
            ? t("lifxCafQuick")
            : `${DRINK_COPY[drink].icon} ${t("lifxCafAdd", { value0: when })}`
        }
        onPress={logDrink}
      />
      {logged && (
        <Text accessibilityLiveRegion="polite" style={styles.logged}>
          {t("lifxCafAdded")}
        </Text>
      )}
      {today.entries.length > 0 && (
        <ChipRow>
          {today.entries.map(({ id, at, drink: had, mg }) => (
            <Chip
              key={id}
              accessibilityLabel={t("lifxCafRemove", {
                value0: `${t(DRINK_COPY[had].label)} ${clock24(new Date(at))}`,
              })}
              label={`${DRINK_COPY[had].icon} ${clock24(new Date(at))} · ${t("lifxCafMg", { value0: mg })}  ✕`}
              onPress={() => void remove(id).catch(ignore)}
              style={styles.entry}
            />
          ))}
        </ChipRow>
      )}
      {showMonth && log && (
        <Text style={look.dayNote}>{t("lifxCafMonth", { value0: log.entries.length, count: log.entries.length })}</Text>
      )}
    </DayPanel>
  );
}

type SizeBoxProps = { size: CaffeineSize; mg: number; selected: boolean; onPress: () => void };

/**
 * The milligrams come in from outside because they depend on the drink as well as the size;
 * choosing another drink works them out anew for all the boxes.
 */
function SizeBox({ size, mg, selected, onPress }: SizeBoxProps) {
  const { t } = useI18n();
  return (
    <PressScale
      accessibilityRole="button"
      accessibilityState={{ selected }}
      onPress={onPress}
      style={[styles.size, selected && styles.chosen]}
    >
      <Text style={[styles.sizeName, selected && styles.chosenInk]}>{t(SIZE_COPY[size])}</Text>
      <Text style={[look.dayNote, selected && styles.chosenInk]}>{t("lifxCafMg", { value0: mg })}</Text>
    </PressScale>
  );
}

/**
 * The clock's minimum width keeps the chips beside it from shifting much as the text between them
 * changes.
 */
const styles = StyleSheet.create({
  head: { justifyContent: "space-between" },
  size: { flex: 1, alignItems: "center", paddingVertical: 8, borderRadius: 14, backgroundColor: LifeColor.dayInset },
  sizeName: { ...Type.captionStrong, color: DayColor.ink },
  chosen: { backgroundColor: LifeColor.night },
  chosenInk: { color: LifeColor.onNight },
  timeRow: { justifyContent: "center" },
  clock: { ...Type.body, ...Type.figure, minWidth: 48, color: DayColor.ink, textAlign: "center" },
  logged: { ...Type.captionStrong, color: LifeColor.dayGreen, textAlign: "center" },
  entry: { borderWidth: 1, borderColor: DayColor.lavender, backgroundColor: DayColor.card },
});
