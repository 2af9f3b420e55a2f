import { useIsFocused } from "expo-router";
import { StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { useConnectivity } from "@/lib/app/connectivity";
import { stopSound } from "@/lib/sound/soundPlayer";
import { soundMinutesLeft, soundSelector, useSoundState } from "@/lib/sound/soundState";
import { PressScale } from "@/ui/pressScale";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Marquee } from "./marquee";

const nowPlaying = soundSelector(
  (sound) => (sound.playing ? { label: sound.label, left: soundMinutesLeft(sound) } : null),
  (a, b) => a === b || (a !== null && b !== null && a.label === b.label && a.left === b.left),
);

/** What plays, for how long, and the way to stop it; nothing while nothing plays. */
export function NowPlaying() {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { active } = useConnectivity();
  const focused = useIsFocused();
  const sound = useSoundState(nowPlaying, { paused: !focused || !active });
  if (!sound) return null;

  const left = t("soundRemaining", { value0: sound.left });
  return (
    <View style={styles.bar}>
      <Marquee text={`♪ ${sound.label ? `${sound.label} · ` : ""}${left}`} />
      <PressScale
        accessibilityLabel={t("soundStop")}
        accessibilityRole="button"
        hitSlop={8}
        onPress={stopSound}
        style={styles.stop}
      >
        <Text style={styles.stopText}>{t("soundStop")}</Text>
      </PressScale>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    bar: {
      flexDirection: "row",
      alignItems: "center",
      gap: 10,
      marginTop: 8,
      paddingVertical: 5,
      paddingLeft: 14,
      paddingRight: 5,
      borderRadius: 999,
      backgroundColor: palette.card,
    },
    stop: { paddingVertical: 5, paddingHorizontal: 14, borderRadius: 999, backgroundColor: palette.button },
    stopText: { ...Type.captionStrong, color: palette.onButton },
  });
