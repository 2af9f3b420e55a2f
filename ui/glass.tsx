import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

import { useAppearance, usePalette } from "./theme";
import { NightColor } from "./tones";

export type GlassTone = "light" | "dark" | "gold";

const faces: Record<GlassTone, { fill: string; edge: string }> = {
  light: { fill: "#FFFFFF", edge: "#E6DEEE" },
  dark: { fill: "#2D2144", edge: "#3E3058" },
  gold: { fill: "#F3C969", edge: "#E2A93B" },
};

/** Text colours for what stands on glass. */
export const GlassInk: Record<GlassTone, { text: string; muted: string }> = {
  light: { text: "#28242E", muted: "#635D6B" },
  dark: { text: "#F0EDF5", muted: "#C1BACB" },
  gold: { text: "#4A2E05", muted: "#7A5418" },
};

export function useGlassTone(): GlassTone {
  return useAppearance().scheme === "dark" ? "dark" : "light";
}

type SurfaceProps = { children?: ReactNode; radius?: number; padding?: number; style?: StyleProp<ViewStyle> };

export function GlassCard({
  children,
  tone = "light",
  radius = 22,
  padding = 16,
  style,
}: SurfaceProps & { tone?: GlassTone }) {
  const { fill, edge } = faces[tone];
  const face = { borderRadius: radius, padding, backgroundColor: fill, borderColor: edge };
  // Flattened: in a browser an inline `padding` would otherwise beat a style sheet's `paddingHorizontal`.
  const look = StyleSheet.flatten([face, style]);
  return <View style={[styles.edge, tone === "light" && styles.shadow, look]}>{children}</View>;
}

/** The background of a tile or key; as its first child it scales with it. */
export function GlassFill({ tone = "light", radius = 22 }: { tone?: GlassTone; radius?: number }) {
  const { fill, edge } = faces[tone];
  const face = { borderRadius: radius, backgroundColor: fill, borderColor: edge };
  return <View style={[StyleSheet.absoluteFill, styles.edge, styles.untouchable, face]} />;
}

/** A card on a night scene, the same in either appearance. */
export function NightGlass({
  children,
  radius = 28,
  padding,
  color = NightColor.card,
  style,
}: SurfaceProps & { color?: string }) {
  return (
    <GlassCard tone="dark" radius={radius} padding={padding} style={[{ backgroundColor: color }, style]}>
      {children}
    </GlassCard>
  );
}

/** A card that follows the appearance. */
export function ThemeGlass({ radius = 24, ...card }: SurfaceProps) {
  return <GlassCard {...card} tone={useGlassTone()} radius={radius} />;
}

export function Card({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.card, { backgroundColor: usePalette().card }, style]}>{children}</View>;
}

const styles = StyleSheet.create({
  edge: { borderWidth: StyleSheet.hairlineWidth },
  shadow: { boxShadow: "0 4px 12px rgba(107, 78, 138, 0.08)", elevation: 2 },
  untouchable: { pointerEvents: "none" },
  card: { borderRadius: 24, padding: 20, boxShadow: "0 8px 18px rgba(109, 94, 246, 0.08)", elevation: 3 },
});
