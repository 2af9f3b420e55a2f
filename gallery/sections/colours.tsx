/*
 * Draws a swatch with its name for each entry of the current palette, so a colour added to the
 * palette appears here by itself.
 */
import { StyleSheet, Text, View } from "react-native";

import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

export default function Colours() {
  const palette = usePalette();
  return (
    <Exhibit title="The palette of this appearance">
      {Object.entries(palette).map(([name, colour]) => (
        <View key={name} style={styles.colour}>
          <View style={[styles.swatch, { backgroundColor: colour }]} />
          <Text style={[Type.tiny, { color: palette.text }]}>{name}</Text>
        </View>
      ))}
    </Exhibit>
  );
}

/**
 * "#8884" is grey with an alpha of 0x44, about 27%: a faint edge for swatches that match the page.
 */
const styles = StyleSheet.create({
  colour: { width: 84, gap: 4 },
  swatch: { height: 40, borderRadius: 12, borderWidth: StyleSheet.hairlineWidth, borderColor: "#8884" },
});
