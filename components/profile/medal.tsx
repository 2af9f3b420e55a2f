import { StyleSheet, Text, View } from "react-native";

import type { BadgeId } from "@/lib/profile/badges";
import { DiagonalGradient } from "@/ui/diagonalGradient";

export const MEDAL_SIZE = 54;

type Gradient = readonly [string, string];

export const BADGE_LOOKS: Record<BadgeId, { colors: Gradient; glyph: string }> = {
  first_night: { colors: ["#9AA7F5", "#4B4FB8"], glyph: "☾" },
  consistent_7: { colors: ["#7EE0C9", "#2BA39A"], glyph: "✓" },
  challenge_7: { colors: ["#FFD9B8", "#FF9EC3"], glyph: "7" },
  challenge_14: { colors: ["#FFC97A", "#F08B6B"], glyph: "14" },
  challenge_21: { colors: ["#F6C453", "#D9822B"], glyph: "21" },
  open_sleeper: { colors: ["#C9B6DA", "#5B4A8B"], glyph: "moon" },
};

const LOCKED: Gradient = ["#D9D5DF", "#B9B3C2"];
const MedalColor = { rim: "rgba(255,255,255,0.75)", glyph: "#FFFFFF", moon: "#FFF4D6" };

export function Medal({ id, earned }: { id: BadgeId; earned: boolean }) {
  const { glyph, colors: own } = BADGE_LOOKS[id];
  const colors = earned ? own : LOCKED;
  return (
    <DiagonalGradient colors={colors} style={[styles.medal, !earned && styles.locked]}>
      {glyph === "moon" ? (
        <Crescent cut={colors[1]} size={22} />
      ) : (
        <Text allowFontScaling={false} style={styles.glyph}>
          {glyph}
        </Text>
      )}
    </DiagonalGradient>
  );
}

/** A disc of the colour `cut` hides most of the moon. */
function Crescent({ size, cut }: { size: number; cut: string }) {
  const disc = { position: "absolute", width: size, height: size, borderRadius: size / 2 } as const;
  return (
    <View style={{ width: size, height: size }}>
      <View style={[disc, { backgroundColor: MedalColor.moon }]} />
      <View style={[disc, { left: 0.32 * size, top: -0.12 * size, backgroundColor: cut }]} />
      <Text
        allowFontScaling={false}
        style={[styles.star, { left: 0.62 * size, top: 0.36 * size, fontSize: 0.5 * size }]}
      >
        ✦
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  medal: {
    alignItems: "center",
    justifyContent: "center",
    width: MEDAL_SIZE,
    height: MEDAL_SIZE,
    overflow: "hidden",
    borderRadius: MEDAL_SIZE / 2,
    borderWidth: 2,
    borderColor: MedalColor.rim,
  },
  locked: { opacity: 0.55 },
  glyph: { color: MedalColor.glyph, fontSize: 20, fontWeight: "900" },
  star: { position: "absolute", color: MedalColor.moon },
});
