import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import type { TranslationKey } from "@/i18n/translate";
import { cardDate } from "@/lib/sup/cardDate";
import type { MakeupDay, MakeupState } from "@/lib/sup/progress";
import type { DayKey } from "@/lib/time/dayKeys";
import { AppIcon } from "@/ui/appIcon";
import { Pressable } from "@/ui/pressable";
import { Note } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { useRevozTone } from "@/ui/tones";
import { Type } from "@/ui/type";

import { CardNote } from "./cardPage";

const STATE_LABELS: Record<MakeupState, TranslationKey> = {
  slept: "supMakeupSlept",
  covered: "supMakeupCovered",
  missed: "supMakeupMissed",
  today: "supHistoryToday",
  before: "supMakeupBefore",
};

type DayPickerProps = { days: readonly MakeupDay[]; selected?: DayKey; onPick(day: DayKey): void };

export function DayPicker({ days, selected, onPick }: DayPickerProps) {
  const { t } = useI18n();
  const has = (wanted: MakeupState) => days.some(({ state }) => state === wanted);
  return (
    <>
      <View accessibilityLabel={t("supMakeupPickTitle")} accessibilityRole="radiogroup" style={styles.strip}>
        {days.map((day) => (
          <DayCell key={day.stamp} day={day} onPress={() => onPick(day.stamp)} selected={day.stamp === selected} />
        ))}
      </View>
      <View style={styles.legends}>
        <Legend state="slept" />
        <Legend state="covered" />
        <Legend state="missed" />
      </View>
      {!has("missed") && (
        <CardNote text={t(has("slept") || has("covered") ? "supCardMakeupNone" : "supMakeupNoNights")} />
      )}
    </>
  );
}

function DayCell({ day: { date, state }, selected, onPress }: { day: MakeupDay; selected: boolean; onPress(): void }) {
  const i18n = useI18n();
  const { card, text, textMuted } = usePalette();
  const { accentLine, chip } = useRevozTone();
  const disabled = state !== "missed";
  return (
    <Pressable
      accessibilityLabel={`${cardDate(date, i18n)}, ${i18n.t(STATE_LABELS[state])}`}
      accessibilityRole="radio"
      accessibilityState={{ checked: selected, selected, disabled }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [
        styles.cell,
        { backgroundColor: card },
        !disabled && !selected && { borderColor: accentLine, borderStyle: "dashed" },
        selected && { backgroundColor: chip.fill, borderColor: chip.fill },
        pressed && styles.pressed,
      ]}
    >
      <Text style={[Type.micro, { color: selected ? chip.ink : textMuted }]}>
        {i18n.formatDate(date, { weekday: "narrow" })}
      </Text>
      <Text style={[Type.bodyStrong, { color: selected ? chip.ink : text }]}>{date.getDate()}</Text>
      <DayMark selected={selected} state={state} />
    </Pressable>
  );
}

function DayMark({ state, selected = false }: { state: MakeupState; selected?: boolean }) {
  const { line } = usePalette();
  const { accentInk, chip } = useRevozTone();
  if (state === "slept") return <AppIcon name="night" selected size={16} />;
  if (state === "covered") return <AppIcon name="streak" selected size={16} />;
  const resting = { borderColor: state === "missed" ? accentInk : line };
  return <View style={[styles.ring, selected ? { borderColor: chip.ink, backgroundColor: chip.ink } : resting]} />;
}

function Legend({ state }: { state: MakeupState }) {
  const { t } = useI18n();
  return (
    <View style={styles.legend}>
      <DayMark state={state} />
      <Note style={Type.micro}>{t(STATE_LABELS[state])}</Note>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: "row", gap: 4 },
  cell: {
    flex: 1,
    minHeight: 76,
    alignItems: "center",
    justifyContent: "center",
    gap: 3,
    borderRadius: 14,
    borderWidth: 1.5,
    borderColor: "transparent",
  },
  pressed: { opacity: 0.7 },
  ring: { width: 12, height: 12, margin: 2, borderRadius: 6, borderWidth: 1.5 },
  legends: { flexDirection: "row", flexWrap: "wrap", columnGap: 16, rowGap: 6 },
  legend: { flexDirection: "row", alignItems: "center", gap: 4 },
});
