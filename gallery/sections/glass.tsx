/*
 * Compares glass of a fixed tone with surfaces that follow the appearance. Text has to match what
 * it lies on: GlassInk for a given tone, the palette for ThemeGlass and Card, and night ink for
 * NightGlass. The last exhibit lays GlassFill inside PressScale, to show the glass and its label
 * shrinking together under a press.
 */
import { Text } from "react-native";

import { Card, GlassCard, GlassFill, GlassInk, type GlassTone, NightGlass, ThemeGlass } from "@/ui/glass";
import { PressScale } from "@/ui/pressScale";
import { usePalette } from "@/ui/theme";
import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

/**
 * Each tone also looks up its ink in GlassInk, and the list feeds both the cards and the pressable
 * tiles. In the tiles, gold is the one announced as selected.
 */
const tones: GlassTone[] = ["light", "dark", "gold"];

export default function Glass() {
  const { text } = usePalette();
  return (
    <>
      <Exhibit title="Cards">
        {tones.map((tone) => (
          <GlassCard key={tone} tone={tone}>
            <Text style={[Type.bodyStrong, { color: GlassInk[tone].text }]}>{tone}</Text>
            <Text style={[Type.caption, { color: GlassInk[tone].muted }]}>Seven hours of sleep</Text>
          </GlassCard>
        ))}
      </Exhibit>
      <Exhibit title="Follows the appearance" row={false}>
        <ThemeGlass>
          <Text style={[Type.body, { color: text }]}>Glass</Text>
        </ThemeGlass>
        <Card>
          <Text style={[Type.body, { color: text }]}>Plain</Text>
        </Card>
      </Exhibit>
      <Exhibit title="On a night scene" surface="night">
        <NightGlass>
          <Text style={[Type.body, { color: NightColor.ink }]}>Good night</Text>
        </NightGlass>
      </Exhibit>
      <Exhibit title="Tiles that shrink with their face: press them">
        {tones.map((tone) => (
          <PressScale
            key={tone}
            accessibilityRole="radio"
            accessibilityState={{ selected: tone === "gold" }}
            onPress={() => undefined}
            style={{ padding: 20 }}
          >
            <GlassFill tone={tone} />
            <Text style={[Type.bodyStrong, { color: GlassInk[tone].text }]}>{tone}</Text>
          </PressScale>
        ))}
      </Exhibit>
    </>
  );
}
