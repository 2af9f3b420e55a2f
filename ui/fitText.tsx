import { useState } from "react";
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from "react-native";

type FitTextProps = {
  text: string;
  style?: StyleProp<TextStyle>;
  boxStyle?: StyleProp<ViewStyle>;
  /** The smallest share of its full size that the text shrinks to; what then still doesn't fit is cut off. */
  minScale?: number;
  selectable?: boolean;
};

/** One line of text that shrinks until it fits its box, and grows back with it. */
export function FitText(props: FitTextProps) {
  return <FitLine key={props.text} {...props} />;
}

/** Widths that differ by less are the same: layouts are rounded. */
const TOLERANCE = 0.5;

export function fitScale(scale: number, natural: number, box: number, minScale: number): number {
  const width = natural * scale;
  if (width <= box + TOLERANCE && (scale === 1 || width >= box - TOLERANCE)) return scale;
  return Math.min(1, Math.max(minScale, box / natural));
}

/** Browsers draw Chinese, Japanese and Korean letters whole pixels wide: at a size of 28.5, as wide as at 29. */
export const shrunkSize = (fontSize: number, scale: number) => Math.floor(fontSize * scale);

function FitLine({ text, style, boxStyle, minScale = 0.6, selectable }: FitTextProps) {
  const [line, setLine] = useState({ scale: 1, natural: 0, box: 0 });
  const measured = (widths: { natural: number } | { box: number }) =>
    setLine((held) => {
      const { natural, box } = { ...held, ...widths };
      const scale = natural > 0 && box > 0 ? fitScale(held.scale, natural, box, minScale) : held.scale;
      return natural === held.natural && box === held.box && scale === held.scale ? held : { scale, natural, box };
    });
  const { fontSize = 16, letterSpacing = 0 } = StyleSheet.flatten(style) ?? {};
  const shrunk = { fontSize: shrunkSize(fontSize, line.scale), letterSpacing: letterSpacing * line.scale };

  return (
    <View style={[styles.box, boxStyle]}>
      {/* As wide as the box is inside its padding. */}
      <View
        onLayout={({ nativeEvent }) => measured({ box: nativeEvent.layout.width })}
        style={{ alignSelf: "stretch" }}
      />
      {/* Keeps the box as wide as the full-size text wants it, or a shrunk text would never find room to grow. */}
      <View style={{ width: line.natural + 1 }} />
      <View style={line.natural > 0 && styles.slack}>
        <Text numberOfLines={1} selectable={selectable} style={[style, line.scale < 1 && shrunk]}>
          {text}
        </Text>
      </View>
      <View aria-hidden style={styles.ruler}>
        <Text
          numberOfLines={1}
          onLayout={({ nativeEvent }) => measured({ natural: nativeEvent.layout.width })}
          style={[style, styles.natural]}
        >
          {text}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minWidth: 0, flexShrink: 1, overflow: "hidden" },
  // Letters don't shrink quite in step with the font size, and a hair too much would cut off the last ones.
  slack: { marginEnd: -1 },
  ruler: {
    position: "absolute",
    top: 0,
    left: 0,
    flexDirection: "row",
    width: 2000,
    opacity: 0,
    pointerEvents: "none",
  },
  natural: { flexShrink: 0 },
});
