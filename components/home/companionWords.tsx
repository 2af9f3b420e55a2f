import { StyleSheet, Text, View } from "react-native";

import type { DayPeriod } from "@/lib/companion/voice";
import { useCompanionWords } from "@/lib/home/useCompanionWords";
import { useApp } from "@/lib/night/app";
import { Appear } from "@/ui/appear";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

/** Where each companion sits in the scenes, as a share of their width. */
const SEAT = { rudu: 0.35, radad: 0.66 };

type CompanionWordsProps = { now: Date; period: DayPeriod; sceneWidth: number };

/** What the user's companion says, above its head in the scene. */
export function CompanionWords({ now, period, sceneWidth }: CompanionWordsProps) {
  const { buddyId } = useApp();
  const words = useCompanionWords(now, period);
  const styles = useThemeStyles(createStyles);
  return (
    <View style={{ width: sceneWidth }}>
      <Appear key={words}>
        <View style={styles.bubble}>
          <Text numberOfLines={4} style={styles.words}>
            {words}
          </Text>
        </View>
        <View style={[styles.tail, { left: sceneWidth * SEAT[buddyId ?? "rudu"] }]} />
      </Appear>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    bubble: {
      alignSelf: "center",
      paddingVertical: 12,
      paddingHorizontal: 18,
      borderRadius: 20,
      backgroundColor: palette.card,
    },
    words: { ...Type.body, color: palette.text, textAlign: "center" },
    tail: {
      width: 14,
      height: 14,
      marginTop: -8,
      marginLeft: -7,
      borderRadius: 3,
      transform: [{ rotate: "45deg" }],
      backgroundColor: palette.card,
    },
  });
