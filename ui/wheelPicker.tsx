import { type AccessibilityActionEvent, Platform, StyleSheet, Text, View } from "react-native";
import { GestureDetector, GestureHandlerRootView } from "react-native-gesture-handler";
import Animated, { type SharedValue, useAnimatedStyle } from "react-native-reanimated";

import { useAppearance } from "./theme";
import { DayColor, NightColor } from "./tones";
import {
  drumPlacement,
  loopCopies,
  normalizeIndex,
  rowDistance,
  WHEEL_DRUM_ROWS,
  WHEEL_ROW_HEIGHT,
  WHEEL_VISIBLE_ROWS,
} from "./wheelMath";
import { useWheelInput } from "./wheelInput";
import { useWheelMotion } from "./wheelMotion";

export type WheelTone = "day" | "night";

export const WheelInk = {
  night: {
    ink: NightColor.ink,
    muted: NightColor.muted,
    band: "rgba(201,182,218,0.14)",
    tick: NightColor.accent,
  },
  day: {
    ink: DayColor.ink,
    muted: DayColor.muted,
    band: "rgba(116,85,142,0.10)",
    tick: DayColor.brand,
  },
};

export function useWheelTone(tone?: WheelTone): WheelTone {
  const { scheme } = useAppearance();
  return tone ?? (scheme === "dark" ? "night" : "day");
}

type WheelPickerProps = {
  /** The labels of the rows, in order. */
  items: readonly string[];
  selectedIndex: number;
  /** Called once the wheel settles on a row; pass the row back as `selectedIndex`. */
  onChange(index: number): void;
  label?: string;
  /** Rows repeat without end. */
  loop?: boolean;
  /** How often the labels repeat in one turn of a looping wheel: 12 hour labels twice make a day. */
  loopCycles?: number;
  tone?: WheelTone;
  width?: number;
  fontSize?: number;
  rowHeight?: number;
  visibleRows?: number;
};

/** One column of a picker: rows on a drum that is dragged, flung or tapped and always rests on one of them. */
export function WheelPicker({
  items,
  selectedIndex,
  onChange,
  label,
  loop = false,
  loopCycles = 1,
  tone,
  width = 64,
  fontSize = 22,
  rowHeight = WHEEL_ROW_HEIGHT,
  visibleRows = WHEEL_VISIBLE_ROWS,
}: WheelPickerProps) {
  const ink = WheelInk[useWheelTone(tone)];
  const count = loop ? items.length * loopCycles : items.length;
  const looping = loop && count > 1;
  const selected = normalizeIndex(Math.round(selectedIndex), count, looping);
  const slots = looping ? count * loopCopies(count, visibleRows) : count;
  const height = rowHeight * visibleRows;
  const { position, pulse, gesture } = useWheelMotion({
    count,
    cycle: items.length,
    looping,
    selected,
    rowHeight,
    height,
    onChange,
  });

  const flash = useAnimatedStyle(() => ({
    opacity: pulse.get() * 0.22,
    transform: [{ scaleX: 1 + pulse.get() * 0.04 }, { scaleY: 1 + pulse.get() * 0.08 }],
  }));

  const choose = (row: number) => {
    const index = normalizeIndex(row, count, looping);
    if (index !== selected) onChange(index);
  };
  const input = useWheelInput(selected, count, choose);

  if (count === 0) return null;

  const centre = { top: (height - rowHeight) / 2, height: rowHeight };
  return (
    <GestureHandlerRootView style={[styles.box, { width, height }]}>
      <GestureDetector gesture={gesture}>
        <View
          accessible
          role="slider"
          aria-label={label}
          aria-valuetext={items[selected % items.length]}
          accessibilityActions={[{ name: "increment" }, { name: "decrement" }]}
          onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
            choose(selected + (nativeEvent.actionName === "increment" ? 1 : -1))
          }
          {...input}
          style={[styles.wheel, { outlineColor: ink.tick }]}
        >
          <View style={[styles.band, centre, { backgroundColor: ink.band }]} />
          <Animated.View style={[styles.band, centre, { backgroundColor: ink.tick }, flash]} />
          <View aria-hidden style={styles.rows}>
            {Array.from({ length: slots }, (_, slot) => (
              <WheelRow
                key={slot}
                label={items[slot % items.length]!}
                slot={slot}
                slots={slots}
                looping={looping}
                position={position}
                rowHeight={rowHeight}
                top={centre.top}
                color={ink.ink}
                fontSize={fontSize}
              />
            ))}
          </View>
        </View>
      </GestureDetector>
    </GestureHandlerRootView>
  );
}

type WheelRowProps = {
  label: string;
  slot: number;
  slots: number;
  looping: boolean;
  position: SharedValue<number>;
  rowHeight: number;
  top: number;
  color: string;
  fontSize: number;
};

// A browser still composites a transparent row in each frame, so there it is hidden entirely.
const IN_BROWSER = Platform.OS === "web";
// The same object each time, so that a row behind the drum costs no update.
const BEHIND_THE_DRUM = IN_BROWSER ? { display: "none" as const } : { opacity: 0 };

function WheelRow({ label, slot, slots, looping, position, rowHeight, top, color, fontSize }: WheelRowProps) {
  const onDrum = useAnimatedStyle(() => {
    const distance = rowDistance(slot, position.get(), rowHeight, slots, looping);
    const { angle, offset, visible } = drumPlacement(distance, rowHeight * WHEEL_DRUM_ROWS);
    if (!visible) return BEHIND_THE_DRUM;
    const tilt = Math.abs(angle) / (Math.PI / 2);
    const placed = {
      opacity: 1 - 0.82 * tilt,
      transform: [
        { perspective: 700 },
        { translateY: offset },
        { rotateX: `${(-angle * 180) / Math.PI}deg` },
        { scale: 1 - 0.14 * tilt },
      ],
    };
    return IN_BROWSER ? { ...placed, display: "flex" as const } : placed;
  });
  return (
    <Animated.View style={[styles.row, { top, height: rowHeight }, onDrum]}>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        selectable={false}
        maxFontSizeMultiplier={rowHeight / (fontSize * 1.25)}
        style={[styles.label, { color, fontSize }]}
      >
        {label}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 0, flexShrink: 1, overflow: "hidden" },
  // The box would clip an outline around the focused wheel.
  wheel: { flex: 1, borderRadius: 14, outlineOffset: -2 },
  band: { position: "absolute", left: 2, right: 2, borderRadius: 12, pointerEvents: "none" },
  rows: { ...StyleSheet.absoluteFill, pointerEvents: "none" },
  row: { position: "absolute", left: 0, right: 0, justifyContent: "center" },
  label: { fontWeight: "700", fontVariant: ["tabular-nums"], textAlign: "center" },
});
