import { type StyleProp, StyleSheet, Text, type TextStyle, View } from "react-native";
import Animated, { type DerivedValue, useAnimatedStyle } from "react-native-reanimated";

import { digitOffset, digitPlaces, odometerPosition, placeOpacity } from "./motionMath";
import { spokenAs } from "./spoken";

// The last 0 lets a strip roll on past its 9.
const CELLS = [..."01234567890"];

type RollingNumberProps = {
  value: DerivedValue<number>;
  /** Columns of digits: `placesFor` the greatest value to come. */
  places: number;
  fontSize: number;
  lineHeight?: number;
  style?: StyleProp<TextStyle>;
  /** What a screen reader says in place of the digits. */
  label: string;
};

export function placesFor(value: number): number {
  return digitPlaces(value);
}

/** A number whose digits roll like those of an odometer. */
export function RollingNumber(props: RollingNumberProps) {
  const { value, places, fontSize, lineHeight = Math.round(fontSize * 1.18), style, label } = props;
  const columns = Math.max(1, places);
  return (
    <View {...spokenAs(label)} style={styles.number}>
      {Array.from({ length: columns }, (_, column) => (
        <Column
          key={columns - column}
          value={value}
          place={columns - 1 - column}
          cell={lineHeight}
          style={[styles.digit, style, { fontSize, lineHeight, height: lineHeight }]}
        />
      ))}
    </View>
  );
}

type ColumnProps = { value: DerivedValue<number>; place: number; cell: number; style: StyleProp<TextStyle> };

function Column({ value, place, cell, style }: ColumnProps) {
  const fade = useAnimatedStyle(() => ({ opacity: placeOpacity(value.get(), place) }));
  const roll = useAnimatedStyle(() => ({
    transform: [{ translateY: digitOffset(odometerPosition(value.get(), place), cell) }],
  }));
  return (
    <Animated.View aria-hidden style={[styles.window, { height: cell }, fade]}>
      <Animated.View style={roll}>
        {CELLS.map((digit, index) => (
          <Text key={index} allowFontScaling={false} style={style}>
            {digit}
          </Text>
        ))}
      </Animated.View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  number: { flexDirection: "row", alignItems: "flex-start" },
  window: { overflow: "hidden" },
  digit: { fontVariant: ["tabular-nums"], textAlign: "center" },
});
