import { StyleSheet, Text, View } from "react-native";

import { barCode } from "@/lib/recipes/receipt";
import { FitText } from "@/ui/fitText";
import { spokenAs } from "@/ui/spoken";

import { MONO, ReceiptColor } from "./receiptLook";

const LEADER = "·".repeat(80);

const places = (count: number) => Array.from({ length: count }, (_, place) => place);

export function Dashes({ rows = 1 }: { rows?: number }) {
  return (
    <View style={styles.dashes}>
      {places(rows).map((row) => (
        <View key={row} style={styles.spread}>
          {places(34).map((place) => (
            <View key={place} style={styles.dash} />
          ))}
        </View>
      ))}
    </View>
  );
}

export function PunchHoles({ edge }: { edge: string }) {
  return (
    <View style={[styles.spread, styles.holes]}>
      {places(23).map((place) => (
        <View key={place} style={[styles.hole, { backgroundColor: edge }]} />
      ))}
    </View>
  );
}

type ReceiptLineProps = { time?: string; label: string; value: string; strong?: boolean };

export function ReceiptLine({ time, label, value, strong }: ReceiptLineProps) {
  return (
    <View accessible style={styles.line}>
      {time ? <Text style={styles.time}>{time}</Text> : null}
      <Text numberOfLines={1} style={[styles.label, strong && [styles.strong, styles.capitals]]}>
        {label}
      </Text>
      <View aria-hidden style={styles.leader}>
        <Text numberOfLines={1} style={styles.dots}>
          {LEADER}
        </Text>
      </View>
      <Text numberOfLines={1} style={[styles.value, strong ? styles.strong : MONO]}>
        {value}
      </Text>
    </View>
  );
}

/** Each word of the text gets a line. */
export function Stamp({ text }: { text: string }) {
  return (
    <View {...spokenAs(text)} style={styles.stamp}>
      {text.split(" ").map((word) => (
        <FitText key={word} style={styles.stampText} text={word} />
      ))}
    </View>
  );
}

export function BarCode({ text }: { text: string }) {
  return (
    <View aria-hidden style={styles.bars}>
      {barCode(text).map(({ width, gap }, place) => (
        <View key={place} style={[styles.bar, { width, marginRight: gap }]} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  spread: { flexDirection: "row", justifyContent: "space-between" },
  dashes: { gap: 2, paddingVertical: 1 },
  dash: { width: 4, height: 1, backgroundColor: ReceiptColor.faint },
  holes: { marginTop: 8, marginHorizontal: -12 },
  hole: { width: 5, height: 5, borderRadius: 2.5 },
  line: { flexDirection: "row", alignItems: "baseline" },
  time: { ...MONO, flexShrink: 0, width: 42 },
  label: { flexShrink: 1, maxWidth: "62%", fontSize: 12.5, fontWeight: "500", color: ReceiptColor.ink },
  // The dots are wider than any line and cut by their box, as browsers would end them with an ellipsis.
  leader: { flex: 1, flexDirection: "row", marginHorizontal: 3, overflow: "hidden" },
  dots: { ...MONO, flexShrink: 0, minWidth: 600, fontSize: 11, color: ReceiptColor.faint },
  value: { flexShrink: 0, textAlign: "right" },
  strong: { fontSize: 13.5, fontWeight: "900", color: ReceiptColor.ink },
  capitals: { letterSpacing: 1, textTransform: "uppercase" },
  stamp: {
    position: "absolute",
    top: -10,
    right: -8,
    justifyContent: "center",
    width: 62,
    height: 40,
    paddingHorizontal: 6,
    borderWidth: 1.5,
    borderRadius: "50%",
    borderColor: ReceiptColor.stamp,
    pointerEvents: "none",
    transform: [{ rotate: "-14deg" }],
  },
  stampText: {
    fontSize: 9,
    fontWeight: "900",
    letterSpacing: 0.8,
    color: ReceiptColor.stamp,
    textAlign: "center",
    textTransform: "uppercase",
  },
  bars: { flexDirection: "row", justifyContent: "center", marginTop: 6, opacity: 0.85 },
  bar: { height: 30, backgroundColor: ReceiptColor.ink },
});
