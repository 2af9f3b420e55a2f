import { LinearGradient } from "expo-linear-gradient";
import type { ReactNode } from "react";
import { StyleSheet, View, type ViewStyle } from "react-native";

import { RECEIPT_WIDTH, ReceiptColor } from "./receiptLook";

const TEETH = 21;
const TOOTH = 12;

function speck(index: number): ViewStyle {
  const noise = (shift: number) => {
    const value = Math.sin(12.9898 * index + shift) * 43758.5453;
    return value - Math.floor(value);
  };
  const size = noise(234.699);
  const strength = noise(312.932);
  const dot = size < 0.75 ? 1 : 1.5;
  const isFibre = noise(391.165) < 0.2;
  return {
    left: `${noise(78.233) * 100}%`,
    top: `${noise(156.466) * 100}%`,
    transform: [{ rotate: `${Math.round(180 * noise(469.398))}deg` }],
    ...(isFibre
      ? { width: 5 + 8 * size, height: 0.6, opacity: 0.08 + 0.06 * strength }
      : { width: dot, height: dot, opacity: 0.06 + 0.1 * strength }),
  };
}

const SPECKS = Array.from({ length: 90 }, (_, index) => speck(index));
const shade = (alpha: number) => `rgba(120,90,50,${alpha})`;

/** A strip of till paper, torn off at the foot. `edge` is the colour of what it lies on. */
export function ReceiptPaper({ edge, children }: { edge: string; children: ReactNode }) {
  return (
    <View style={styles.strip}>
      <View style={styles.shadow} />
      <LinearGradient colors={ReceiptColor.paper} style={styles.paper}>
        <View style={styles.grain}>
          {SPECKS.map((place, index) => (
            <View key={index} style={[styles.speck, place]} />
          ))}
          <LinearGradient
            colors={[shade(0.08), shade(0), shade(0), shade(0.08)]}
            end={{ x: 1, y: 0.5 }}
            locations={[0, 0.07, 0.93, 1]}
            start={{ x: 0, y: 0.5 }}
            style={StyleSheet.absoluteFill}
          />
          <LinearGradient colors={[shade(0), shade(0.07)]} style={styles.curl} />
        </View>
        <View style={styles.column}>{children}</View>
        <View style={styles.teeth}>
          {Array.from({ length: TEETH }, (_, index) => (
            <View key={index} style={[styles.tooth, { backgroundColor: edge }]} />
          ))}
        </View>
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { width: RECEIPT_WIDTH },
  // It ends above the teeth, or it would draw the straight edge that they hide.
  shadow: {
    position: "absolute",
    top: 0,
    right: 0,
    bottom: 14,
    left: 0,
    boxShadow: `0 6px 10px ${ReceiptColor.shadow}`,
  },
  paper: { overflow: "hidden", borderTopLeftRadius: 2, borderTopRightRadius: 2 },
  grain: { position: "absolute", inset: 0, justifyContent: "flex-end", pointerEvents: "none" },
  speck: { position: "absolute", borderRadius: 1, backgroundColor: ReceiptColor.speck },
  curl: { height: 44 },
  column: { gap: 9, paddingTop: 20, paddingHorizontal: 18 },
  teeth: { flexDirection: "row", height: TOOTH / 2, marginLeft: -3 },
  tooth: { width: TOOTH, height: TOOTH, marginTop: 2, transform: [{ rotate: "45deg" }] },
});
