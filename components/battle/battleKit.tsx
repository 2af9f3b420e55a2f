import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

import { faint } from "@/components/dorm/dormColors";
import { Tag } from "@/ui/chip";
import { NightGlass } from "@/ui/glass";
import { Heading } from "@/ui/text";
import { SurfaceAppearance } from "@/ui/theme";
import { HomeRevoz, NightColor, RevozGold } from "@/ui/tones";
import { Type } from "@/ui/type";

import { BattleArt } from "./battleArt";

/** Dark in either appearance, and so is all that stands on it. */
export function BattleCard({ children }: { children: ReactNode }) {
  return (
    <NightGlass radius={30} style={styles.card}>
      <SurfaceAppearance surface="night">{children}</SurfaceAppearance>
    </NightGlass>
  );
}

/** A long title is set smaller, so that it keeps to two lines beside the picture. */
const SHORT_TITLE = 16;

export function BattleHero({ title, artSize, children }: { title: string; artSize: number; children: ReactNode }) {
  return (
    <View style={styles.hero}>
      <View style={styles.words}>
        <Heading
          adjustsFontSizeToFit
          numberOfLines={2}
          style={[title.length > SHORT_TITLE ? Type.subheading : Type.heading, styles.title]}
        >
          {title}
        </Heading>
        {children}
      </View>
      <BattleArt height={artSize} style={{ width: artSize }} />
    </View>
  );
}

const PILL_LOOKS = {
  faint: { fill: faint(0.08), ink: NightColor.ink },
  tinted: { fill: HomeRevoz.soft, ink: RevozGold.gold },
  outlined: { fill: "transparent", ink: RevozGold.gold },
  solid: { fill: RevozGold.gold, ink: NightColor.onAccent },
};

type PillProps = { label: string; look?: keyof typeof PILL_LOOKS; style?: StyleProp<ViewStyle> };

export function Pill({ label, look = "faint", style }: PillProps) {
  return <Tag {...PILL_LOOKS[look]} label={label} style={[look === "outlined" && styles.outlined, style]} />;
}

export const battleStyles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 8 },
  shrinks: { flexShrink: 1 },
  panel: { padding: 12, borderRadius: 18, backgroundColor: faint(0.06) },
});

const styles = StyleSheet.create({
  card: { gap: 12 },
  hero: { flexDirection: "row", alignItems: "center", gap: 8 },
  words: { flex: 1, gap: 6 },
  title: { color: NightColor.ink },
  outlined: { paddingVertical: 3, borderWidth: 1, borderColor: HomeRevoz.line },
});
