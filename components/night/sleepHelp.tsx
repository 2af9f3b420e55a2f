import { useRef } from "react";
import { type ScrollView, StyleSheet, Text, useWindowDimensions, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { countdownClock, HELP_NOISE_LENGTHS, type HelpNoiseChoice } from "@/lib/sound/helpNoise";
import type { SoundId } from "@/lib/sound/mix";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { ChipRow } from "@/ui/chip";
import { Pressable } from "@/ui/pressable";
import { Rail } from "@/ui/rail";
import { spokenAs } from "@/ui/spoken";
import { MaxAppWidth, Spacing } from "@/ui/theme";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { Pill, SheetFrame, StayButton } from "./sheetFrame";

export function SleepHelpChip({ onPress }: { onPress: () => void }) {
  const { t } = useI18n();
  return (
    <Pressable
      accessibilityHint={t("stxHelpSubtitle")}
      accessibilityLabel={t("stxHelpCta")}
      accessibilityRole="button"
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
    >
      <AppIcon name="sound" size={18} surface="night" />
      <Text numberOfLines={1} style={styles.chipText}>
        {t("stxHelpCta")}
      </Text>
      <AppIcon color={NightColor.muted} name="forward" size={16} surface="night" />
    </Pressable>
  );
}

type SoundChoice = { id: SoundId; label: string };

type SleepHelpSheetProps = {
  sounds: SoundChoice[];
  soundId: SoundId;
  minutes: number;
  /** What the noise means for the night. */
  noiseNote: string;
  noiseDisabled: boolean;
  onSound: (id: SoundId) => void;
  onMinutes: (minutes: NonNullable<HelpNoiseChoice["minutes"]>) => void;
  onNoise: () => void;
  onBreathe: () => void;
  onClose: () => void;
};

export function SleepHelpSheet(props: SleepHelpSheetProps) {
  const { minutes, noiseNote, noiseDisabled, onMinutes, onNoise, onBreathe, onClose } = props;
  const { t } = useI18n();
  return (
    <SheetFrame subtitle={t("stxHelpSubtitle")} onClose={onClose}>
      <Text style={styles.section}>{t("soundChoose")}</Text>
      <SoundPills {...props} />
      <Text style={styles.section}>{t("soundPlayLength")}</Text>
      <View style={styles.row}>
        {HELP_NOISE_LENGTHS.map((length) => (
          <Pill
            key={length}
            disabled={noiseDisabled}
            grow
            label={t("reportMinutes", { value0: length })}
            onPress={() => onMinutes(length)}
            selected={length === minutes}
          />
        ))}
      </View>
      <HelpOption
        disabled={noiseDisabled}
        icon="sound"
        label={t("stxNoisePlay", { value0: minutes })}
        note={noiseNote}
        noteLines={2}
        onPress={onNoise}
      />
      <HelpOption icon="night" label={t("stxBreathe")} note={t("stxBreatheNote")} noteLines={1} onPress={onBreathe} />
      <StayButton onPress={onClose} />
    </SheetFrame>
  );
}

function SoundPills({ sounds, soundId, noiseDisabled, onSound }: SleepHelpSheetProps) {
  const row = useRef<ScrollView>(null);
  const found = useRef(false);
  // A mouse can't push a row sideways, and a wide window has room for all of them.
  const wide = useWindowDimensions().width >= MaxAppWidth;
  const pills = sounds.map(({ id, label }) => (
    <View
      key={id}
      onLayout={({ nativeEvent }) => {
        // The sheet opens with the chosen sound in view.
        if (id !== soundId || found.current) return;
        found.current = true;
        row.current?.scrollTo({ x: nativeEvent.layout.x - Spacing.four, animated: false });
      }}
    >
      <Pill disabled={noiseDisabled} label={label} onPress={() => onSound(id)} selected={id === soundId} />
    </View>
  ));
  if (wide) return <ChipRow>{pills}</ChipRow>;
  return (
    <Rail ref={row} gap={8}>
      {pills}
    </Rail>
  );
}

type HelpOptionProps = {
  icon: "sound" | "night";
  label: string;
  note: string;
  noteLines: number;
  disabled?: boolean;
  onPress: () => void;
};

function HelpOption({ icon, label, note, noteLines, disabled, onPress }: HelpOptionProps) {
  return (
    <View style={styles.option}>
      <Button
        accessibilityHint={note}
        disabled={disabled}
        fill={RAISED}
        icon={<AppIcon name={icon} size={20} surface="night" />}
        label={label}
        onPress={onPress}
        surface="night"
        variant="secondary"
      />
      <Text numberOfLines={noteLines} style={styles.note}>
        {note}
      </Text>
    </View>
  );
}

type HelpNoisePanelProps = {
  label: string;
  remainingMs: number;
  /** The night begins when the noise ends. */
  autoStart: boolean;
  /** A night is recorded, with what is heard beside the noise. */
  marked: boolean;
  onStop: () => void;
};

/** Stands in the help chip's place while the noise plays. */
export function HelpNoisePanel({ label, remainingMs, autoStart, marked, onStop }: HelpNoisePanelProps) {
  const { t } = useI18n();
  const clock = countdownClock(remainingMs);
  return (
    <View style={styles.panel}>
      <View style={styles.panelRow}>
        <View {...spokenAs(`${label}, ${t("breathingLeft", { value0: clock })}`)} style={styles.playing}>
          <AppIcon name="sound" size={18} surface="night" />
          <Text aria-hidden numberOfLines={1} style={styles.playingText}>
            {`${label} · ${clock}`}
          </Text>
        </View>
        <Button label={t("soundStop")} onPress={onStop} size="compact" surface="night" variant="text" />
      </View>
      {(autoStart || marked) && (
        <Text numberOfLines={2} style={styles.panelNote}>
          {t(autoStart ? "stxAutoStart" : "stxNoiseMarked")}
        </Text>
      )}
    </View>
  );
}

/** A little lighter than whatever night it stands on. */
const RAISED = "rgba(240, 237, 245, 0.08)";

const styles = StyleSheet.create({
  chip: {
    flexDirection: "row",
    alignItems: "center",
    alignSelf: "center",
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 999,
    backgroundColor: RAISED,
  },
  chipText: { ...Type.labelCompact, flexShrink: 1, color: NightColor.ink },
  pressed: { opacity: 0.6 },
  section: { ...Type.captionStrong, marginTop: 20, marginBottom: 8, color: NightColor.muted },
  row: { flexDirection: "row", gap: 8 },
  option: { marginTop: 20 },
  note: { ...Type.caption, marginTop: 6, color: NightColor.muted, textAlign: "center" },
  panel: {
    alignSelf: "stretch",
    paddingTop: 6,
    paddingBottom: 12,
    paddingHorizontal: 16,
    borderRadius: 22,
    backgroundColor: RAISED,
  },
  panelRow: { flexDirection: "row", alignItems: "center", gap: 8 },
  playing: { flex: 1, flexDirection: "row", alignItems: "center", gap: 8, minWidth: 0 },
  playingText: { ...Type.bodyStrong, flexShrink: 1, color: NightColor.ink, fontVariant: ["tabular-nums"] },
  panelNote: { ...Type.caption, color: NightColor.muted },
});
