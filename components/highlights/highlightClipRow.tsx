import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { highlightShownSeconds } from "@/lib/analysis/highlights";
import type { HighlightClip } from "@/lib/highlights/highlightGroups";
import { highlightPlayback } from "@/lib/highlights/highlightPlayback";
import { playClip, useClipState } from "@/lib/highlights/playClip";
import { formatClock } from "@/lib/night/deviceClock";
import { twoDigits } from "@/lib/time/clockTime";
import { AppIcon, type IconSpec } from "@/ui/appIcon";
import { showDialog } from "@/ui/dialogQueue";
import { Pressable } from "@/ui/pressable";
import { PressScale } from "@/ui/pressScale";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

const PLAY: IconSpec = { ios: "play.fill", android: "play_arrow" };
const PAUSE: IconSpec = { ios: "pause.fill", android: "pause" };
const WAVE = [6, 12, 20, 10, 26, 16, 22, 9, 14, 6];
const REFUSALS = {
  missing_recording: { title: "highlightNoRecording", reason: "highlightAudioNotSaved" },
  unavailable: { title: "highlightUpdateRequired", reason: "highlightAudioNeedsUpdate" },
} as const;

type HighlightClipRowProps = {
  event: HighlightClip;
  /** Its place within its night. */
  index: number;
  selected: boolean;
  /** The row takes no press; its play button still does. */
  locked: boolean;
  onSelect: () => void;
};

/** The play button stands beside the row's own button: a screen reader can't reach one inside another. */
export function HighlightClipRow({ event, index, selected, locked, onSelect }: HighlightClipRowProps) {
  const { t, locale } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { onButton } = usePalette();
  const { starting, playing } = useClipState(event.audioClipId);
  const title = t(event.kind === "talk" ? "highlightTalking" : event.kind === "cough" ? "cough" : "snore");
  const length = t("durationSeconds", { value0: highlightShownSeconds(event.durationMs) });

  const toggle = () => {
    onSelect();
    if (playing) return void highlightPlayback.stop();
    const refusal = playClip(event, "detail");
    if (refusal) showDialog(t(REFUSALS[refusal].title), t(REFUSALS[refusal].reason));
  };

  return (
    <View style={[styles.row, selected && styles.selected]}>
      <Pressable
        accessibilityRole="button"
        accessibilityState={{ selected }}
        disabled={locked}
        onPress={onSelect}
        style={styles.clip}
      >
        <Text style={styles.number}>{twoDigits(index + 1)}</Text>
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Text numberOfLines={1} style={styles.time}>
            {formatClock(event.startedAt, locale)} · {length}
          </Text>
        </View>
        <View aria-hidden style={styles.wave}>
          {WAVE.map((height, place) => (
            <View key={place} style={[styles.bar, { height }]} />
          ))}
        </View>
      </Pressable>
      <PressScale
        accessibilityLabel={t(playing ? "stopSound" : "playSound")}
        accessibilityRole="button"
        accessibilityState={{ busy: starting, selected: playing }}
        disabled={starting}
        hitSlop={8}
        onPress={toggle}
        style={styles.play}
      >
        <AppIcon color={onButton} name={playing ? PAUSE : PLAY} size={20} />
      </PressScale>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: "row",
      alignItems: "center",
      paddingRight: 12,
      borderWidth: 2,
      borderRadius: 20,
      borderColor: palette.card,
      backgroundColor: palette.card,
    },
    selected: { borderColor: palette.brand },
    clip: { flex: 1, flexDirection: "row", alignItems: "center", gap: 10, padding: 12, borderRadius: 18 },
    number: { ...Type.subheading, ...Type.figure, color: palette.brand },
    words: { flex: 1, minWidth: 0, gap: 2 },
    title: { ...Type.bodyStrong, color: palette.text },
    time: { ...Type.caption, color: palette.textMuted },
    wave: { flexDirection: "row", alignItems: "center", gap: 2 },
    bar: { width: 2, borderRadius: 1, backgroundColor: palette.brand, opacity: 0.55 },
    play: {
      alignItems: "center",
      justifyContent: "center",
      width: 40,
      height: 40,
      borderRadius: 20,
      backgroundColor: palette.button,
    },
  });
