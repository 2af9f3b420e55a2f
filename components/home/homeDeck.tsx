import { type LayoutChangeEvent, StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { open } from "@/lib/app/navigation";
import { DECK_BOTTOM, DECK_TOP } from "@/lib/home/homeLayout";
import { useApp } from "@/lib/night/app";
import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { type Palette, HomeSurface, useThemeStyles } from "@/ui/theme";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { BreatheStep } from "./breatheStep";

type HomeDeckProps = { now: Date; evening: boolean; onLayout: (event: LayoutChangeEvent) => void };

/** The night's own ground at the foot of home, where tonight begins. */
export function HomeDeck({ now, evening, onLayout }: HomeDeckProps) {
  const { t } = useI18n();
  const { isRecording, busy, error } = useApp();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.deck}>
      <View onLayout={onLayout} style={styles.first}>
        {evening && <BreatheStep now={now} />}
        <Button
          disabled={busy}
          icon={<AppIcon color={NightColor.onAccent} name="night" selected size={20} surface="night" />}
          label={t(isRecording ? "seeTracking" : "startSleep")}
          onPress={() => open("/sleep")}
          style={[styles.start, busy && styles.busy]}
          surface="night"
        />
        {error && (
          <Text accessibilityLiveRegion="polite" style={styles.error}>
            {t(error)}
          </Text>
        )}
      </View>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    deck: {
      paddingTop: DECK_TOP,
      paddingHorizontal: 12,
      paddingBottom: DECK_BOTTOM,
      borderTopLeftRadius: 30,
      borderTopRightRadius: 30,
      // On the dark page, night itself, the deck stands out by being lighter.
      backgroundColor: palette.bg === HomeSurface.night ? NightColor.card : HomeSurface.night,
    },
    first: { gap: 8, paddingTop: 10, paddingBottom: 8 },
    start: { minHeight: 58 },
    busy: { opacity: 0.85 },
    error: { ...Type.caption, color: "#FF9CB4", textAlign: "center" },
  });
