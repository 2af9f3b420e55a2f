/*
 * Steps the counting figures through a list of awkward values and replays the growing bars. The
 * three figures stay mounted between presses, so they meet a changed value, while the bars are
 * keyed by the step and start afresh.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";

import { Button } from "@/ui/button";
import { CountTo, CountUp, Grow } from "@/ui/motion";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

/**
 * A rise, a missing value, a real zero and a number of four digits.
 */
const values = [80, 92, null, 0, 1234];

export default function Figures() {
  const palette = usePalette();
  const [step, setStep] = useState(0);
  // The step keeps growing and the remainder wraps it: step 2 gives null, step 4 gives 1234, step
  // 5 is back at 80.
  const value = values[step % values.length];
  const figure = [Type.display, { color: palette.text }];
  return (
    <>
      <Exhibit title="Counting from 0, counting on, with words around the number">
        <CountUp value={value} style={figure} />
        <CountTo value={value} style={figure} />
        <CountTo value={value} style={figure} format={(number) => `+${number}`} suffix=" SUP" />
        <Button size="compact" label="Next value" onPress={() => setStep(step + 1)} />
      </Exhibit>
      <Exhibit title="Growing up, and from the left">
        <View key={step} style={styles.bars}>
          {[40, 72, 56].map((height, index) => (
            <Grow key={height} delay={index * 80} style={[styles.bar, { height, backgroundColor: palette.brand }]}>
              {null}
            </Grow>
          ))}
          <Grow axis="x" style={[styles.line, { backgroundColor: palette.brand }]}>
            {null}
          </Grow>
        </View>
      </Exhibit>
    </>
  );
}

/**
 * The bars stand on a shared bottom edge, and the height of 80 leaves room for the tallest, 72.
 */
const styles = StyleSheet.create({
  bars: { flexDirection: "row", alignItems: "flex-end", gap: 8, height: 80 },
  bar: { width: 20, borderRadius: 6 },
  line: { width: 160, height: 12, borderRadius: 6 },
});
