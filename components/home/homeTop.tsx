import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";

import { NowPlaying } from "@/components/sound/nowPlaying";
import { useI18n } from "@/i18n/language";
import type { DayPeriod } from "@/lib/companion/voice";
import type { LastNight } from "@/lib/home/useLastNight";
import { Logo } from "@/ui/brand";
import { FitText } from "@/ui/fitText";
import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { LastNightRow } from "./lastNightRow";

const GREETINGS = {
  morning: "homeGreetingMorning",
  afternoon: "homeGreetingAfternoon",
  evening: "homeGreetingEvening",
} as const;

export function HomeTop({ period, lastNight }: { period: DayPeriod; lastNight: LastNight }) {
  const { t } = useI18n();
  const palette = usePalette();
  const styles = useThemeStyles(createStyles);
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.block, { paddingTop: top + 4 }]}>
      <View style={styles.brand}>
        <Logo color={palette.brand} height={30} />
      </View>
      <View accessibilityRole="header" style={styles.greeting}>
        <FitText minScale={0.45} style={styles.words} text={t(GREETINGS[period]).replace(/[.。．]$/, "")} />
        <View style={styles.dot} />
      </View>
      <NowPlaying />
      <LastNightRow {...lastNight} />
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    block: { paddingHorizontal: 22 },
    brand: { flexDirection: "row", alignItems: "center", minHeight: 40 },
    greeting: { flexDirection: "row", alignItems: "flex-end", gap: 5, marginTop: 14 },
    words: { ...Type.display, color: palette.text },
    // In place of the full stop, on the line that the words stand on.
    dot: { width: 8, height: 8, marginBottom: 10, borderRadius: 4, backgroundColor: palette.brand },
  });
