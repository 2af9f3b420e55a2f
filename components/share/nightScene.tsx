import { type DimensionValue, StyleSheet, View } from "react-native";

import { AppIcon } from "@/ui/appIcon";
import { CloudBank } from "@/ui/motion";

import { LongColor, useLongTone } from "./longTone";

type Spot = readonly [left: DimensionValue, top: DimensionValue, size: number];

const STARS: readonly Spot[] = [
  ["7%", "12%", 3],
  ["24%", "30%", 2],
  ["46%", "8%", 2],
  ["70%", "22%", 3],
  ["88%", "40%", 2],
  ["12%", "58%", 2],
  ["92%", "64%", 3],
];
const TWINKLES: readonly Spot[] = [
  ["9%", "14%", 12],
  ["20%", "42%", 7],
  ["15%", "70%", 5],
  ["76%", "50%", 9],
  ["90%", "30%", 6],
  ["64%", "8%", 6],
];
const GLOWS = [1.34, 1.06, 0.8];
const RING = 1.08;

export function Stars() {
  return (
    <View style={styles.stars}>
      {STARS.map(([left, top, size], index) => (
        <View key={index} style={[styles.star, { left, top, width: size, height: size }]} />
      ))}
    </View>
  );
}

type TwinkleProps = { left: DimensionValue; top: DimensionValue; size: number; color: string };

function Twinkle({ left, top, size, color }: TwinkleProps) {
  const thickness = Math.max(1.5, size / 5);
  const bar = { position: "absolute", borderRadius: thickness, backgroundColor: color } as const;
  return (
    <View style={[styles.twinkle, { left, top, width: size, height: size }]}>
      <View style={[bar, { width: thickness, height: size }]} />
      <View style={[bar, { width: size, height: thickness }]} />
    </View>
  );
}

/** Halo, moon and clouds behind the hero's picture. */
export function NightScene({ size }: { size: number }) {
  const { scene } = useLongTone();
  const disc = (share: number) => {
    const across = share * size;
    return {
      position: "absolute",
      top: (size - across) / 2,
      width: across,
      height: across,
      borderRadius: across / 2,
    } as const;
  };
  return (
    <View style={styles.scene}>
      {GLOWS.map((share) => (
        <View key={share} style={[disc(share), { backgroundColor: scene.glow }]} />
      ))}
      <View style={[disc(RING), styles.ring, { borderColor: scene.ring }]} />
      <AppIcon
        color={scene.moon}
        name={{ ios: "moon.fill", android: "bedtime" }}
        size={26}
        style={[styles.moon, { top: 0.04 * size }]}
      />
      {TWINKLES.map(([left, top, side], index) => (
        <Twinkle key={index} color={scene.star} left={left} size={side} top={top} />
      ))}
      <CloudBank back={scene.cloudBack} cloud={scene.cloud} fade={scene.cloudFade} />
    </View>
  );
}

const styles = StyleSheet.create({
  stars: { position: "absolute", inset: 0, pointerEvents: "none" },
  star: { position: "absolute", borderRadius: 2, backgroundColor: LongColor.starlight, opacity: 0.75 },
  twinkle: { position: "absolute", alignItems: "center", justifyContent: "center" },
  scene: {
    position: "absolute",
    top: 0,
    bottom: 0,
    left: -16,
    right: -16,
    alignItems: "center",
    pointerEvents: "none",
  },
  ring: { borderWidth: 1, borderStyle: "dashed" },
  moon: { position: "absolute", right: "12%" },
});
