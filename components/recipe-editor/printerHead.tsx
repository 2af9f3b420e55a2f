import type { ComponentProps, ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";
import Animated from "react-native-reanimated";

import { NightColor } from "@/ui/tones";
import { Type } from "@/ui/type";

import { RECEIPT_MARGIN, RECEIPT_WIDTH } from "./receiptLook";

/** The width of the window through which the paper comes out. */
const SLIP = RECEIPT_WIDTH + 2 * RECEIPT_MARGIN;

const PrinterColor = {
  paper: "#FBF6EC",
  lamp: "#7BE3A8",
  blush: "#F2A6C0",
  slot: "#0E0D12",
  rim: "rgba(240,237,245,0.22)",
  shadow: "rgba(74,53,96,0.28)",
} as const;

type Motion = ComponentProps<typeof Animated.View>["style"];

export function PrinterHead({ bodyStyle, ledStyle }: { bodyStyle?: Motion; ledStyle?: Motion }) {
  return (
    <Animated.View aria-hidden style={[styles.head, bodyStyle]}>
      <View style={styles.roll}>
        <View style={styles.rollPaper} />
      </View>
      <View style={styles.body}>
        <View style={styles.top}>
          <Animated.View style={[styles.lamp, ledStyle]} />
          <Text style={styles.brand}>ZEVIVU</Text>
          <Text style={styles.moon}>🌙</Text>
        </View>
        <View style={styles.face}>
          <View style={styles.blush} />
          <View style={styles.eye} />
          <View style={styles.smile} />
          <View style={styles.eye} />
          <View style={styles.blush} />
        </View>
        <View style={styles.slot} />
      </View>
    </Animated.View>
  );
}

/** Follows a `PrinterHead`, and hides whatever hasn't come out of it yet. */
export function PaperWindow({ children }: { children: ReactNode }) {
  return <View style={styles.window}>{children}</View>;
}

const styles = StyleSheet.create({
  head: { zIndex: 1, alignItems: "center", alignSelf: "center", width: SLIP + 16 },
  roll: {
    alignItems: "center",
    width: 210,
    height: 26,
    marginBottom: -12,
    paddingTop: 6,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: NightColor.card,
  },
  rollPaper: { width: 170, height: 8, borderRadius: 4, backgroundColor: PrinterColor.paper },
  body: {
    alignItems: "center",
    alignSelf: "stretch",
    gap: 12,
    paddingTop: 14,
    paddingBottom: 16,
    paddingHorizontal: 18,
    borderRadius: 30,
    backgroundColor: NightColor.page,
    // The rim keeps the body apart from a dark page, which has the same colour.
    boxShadow: `0 8px 12px ${PrinterColor.shadow}, inset 0 0 0 1px ${PrinterColor.rim}`,
  },
  top: { flexDirection: "row", alignItems: "center", alignSelf: "stretch", gap: 8 },
  lamp: { width: 9, height: 9, borderRadius: 4.5, backgroundColor: PrinterColor.lamp },
  brand: { ...Type.microStrong, flex: 1, letterSpacing: 2, color: NightColor.muted },
  moon: { fontSize: 16 },
  face: { flexDirection: "row", alignItems: "center", gap: 12 },
  blush: { width: 14, height: 7, borderRadius: 4, opacity: 0.7, backgroundColor: PrinterColor.blush },
  eye: { width: 10, height: 12, borderRadius: 6, backgroundColor: NightColor.ink },
  smile: {
    width: 16,
    height: 8,
    marginTop: 6,
    borderWidth: 2,
    borderTopWidth: 0,
    borderBottomLeftRadius: 8,
    borderBottomRightRadius: 8,
    borderColor: NightColor.ink,
  },
  slot: { width: RECEIPT_WIDTH + 12, height: 8, borderRadius: 4, backgroundColor: PrinterColor.slot },
  window: { alignSelf: "center", width: SLIP, marginTop: -16, overflow: "hidden" },
});
