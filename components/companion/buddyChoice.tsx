import { StyleSheet, Text, View } from "react-native";
import Animated from "react-native-reanimated";

import type { BuddyId } from "@/lib/night/types";
import { spring, useFollowing } from "@/ui/animate";
import { BuddyImage } from "@/ui/brand";
import { Burst } from "@/ui/burst";
import { CheckGlyph } from "@/ui/checkGlyph";
import { GlassFill, GlassInk, useGlassTone } from "@/ui/glass";
import { PressScale } from "@/ui/pressScale";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { useHop } from "./useHop";

type BuddyChoiceProps = {
  id: BuddyId;
  label: string;
  selected: boolean;
  /** A counter; each increase plays the hop. */
  cheers: number;
  busy: boolean;
  onPress: () => void;
};

/** One of the companions. */
export function BuddyChoice({ id, label, selected, cheers, busy, onPress }: BuddyChoiceProps) {
  const palette = usePalette();
  const tone = useGlassTone();
  const { body, sparks } = useHop(cheers);
  const check = useFollowing(selected ? 1 : 0, (to) => spring(to, { damping: 16, stiffness: 160 }));
  const ink = selected ? GlassInk.gold.text : GlassInk[tone].muted;

  return (
    <PressScale
      accessibilityRole="radio"
      accessibilityLabel={label}
      accessibilityState={{ selected, disabled: busy, busy }}
      disabled={busy}
      onPress={onPress}
      scaleTo={0.95}
      style={styles.choice}
    >
      <GlassFill tone={selected ? "gold" : tone} radius={RADIUS} />
      <View>
        <Burst progress={sparks} colors={[palette.brand, palette.pink, "#FFFFFF"]} count={14} reach={104} />
        <Animated.View style={[styles.buddy, body]}>
          <BuddyImage id={id} size={BUDDY_SIZE} sticker />
        </Animated.View>
      </View>
      <Text style={[styles.label, { color: ink }]}>{label}</Text>
      {selected && (
        <View style={[styles.badge, { backgroundColor: palette.button }]}>
          <CheckGlyph size={14} color={palette.onButton} progress={check} />
        </View>
      )}
    </PressScale>
  );
}

const RADIUS = 28;
const BUDDY_SIZE = 124;

const styles = StyleSheet.create({
  choice: { alignItems: "center", gap: 10, paddingHorizontal: 8, paddingVertical: 22, borderRadius: RADIUS },
  // It squashes towards the ground it jumps from.
  buddy: { transformOrigin: "bottom" },
  label: { ...Type.subheading },
  badge: {
    position: "absolute",
    top: 12,
    right: 12,
    alignItems: "center",
    justifyContent: "center",
    width: 24,
    height: 24,
    borderRadius: 12,
  },
});
