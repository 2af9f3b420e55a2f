import { useState } from "react";
import { StyleSheet, View, type GestureResponderEvent } from "react-native";
import { useI18n } from "@/i18n/language";
import { clamp } from "@/lib/numbers/clamp";
import { VOLUME_STEP } from "@/lib/sound/mix";
import { AppIcon } from "@/ui/appIcon";
import { type Palette, useThemeStyles } from "@/ui/theme";

const SOFT = { ios: "speaker", android: "volume_mute" } as const;
const LOUD = { ios: "speaker.wave.3", android: "volume_up" } as const;
const KNOB = 22;

const ACTIONS = [{ name: "increment" }, { name: "decrement" }];
const KEY_STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1 };

export function VolumeTrack({ volume, onChange }: { volume: number; onChange: (volume: number) => void }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const [width, setWidth] = useState(0);
  const set = (percent: number) => onChange(clamp(Math.round(percent / VOLUME_STEP) * VOLUME_STEP, VOLUME_STEP, 100));
  const step = (steps = 0) => {
    if (steps !== 0) set(volume + steps * VOLUME_STEP);
  };
  const tap = ({ nativeEvent }: GestureResponderEvent) => {
    if (width > 0) set((nativeEvent.locationX / width) * 100);
  };
  // Only a browser has keys to tell of.
  const keyboard = { onKeyDown: ({ key }: { key: string }) => step(KEY_STEPS[key]) };
  return (
    <View style={styles.row}>
      <AppIcon name={SOFT} size={20} />
      <View
        {...keyboard}
        accessibilityActions={ACTIONS}
        accessibilityLabel={t("soundVolumeLabel")}
        accessibilityRole="adjustable"
        accessible
        aria-valuemax={100}
        aria-valuemin={0}
        aria-valuenow={volume}
        hitSlop={{ top: 8, bottom: 8 }}
        onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === "increment" ? 1 : -1)}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onResponderRelease={tap}
        onStartShouldSetResponder={() => true}
        style={styles.track}
        tabIndex={0}
      >
        <View style={styles.bar}>
          <View style={[styles.filled, { width: `${volume}%` }]} />
        </View>
        <View style={[styles.knob, { left: `${volume}%` }]} />
      </View>
      <AppIcon name={LOUD} size={20} />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { flexDirection: "row", alignItems: "center", gap: 14 },
    track: { flex: 1, justifyContent: "center", height: 28 },
    // A tap is measured from the view that it hits, so the track alone takes it.
    bar: { height: 6, borderRadius: 3, backgroundColor: palette.lavenderDeep, pointerEvents: "none" },
    filled: { height: 6, borderRadius: 3, backgroundColor: palette.brand },
    knob: {
      position: "absolute",
      width: KNOB,
      height: KNOB,
      marginLeft: -KNOB / 2,
      borderRadius: KNOB / 2,
      borderWidth: 2,
      borderColor: palette.brand,
      backgroundColor: palette.card,
      pointerEvents: "none",
    },
  });
