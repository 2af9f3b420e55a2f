/*
 * Fits the same line of text into four boxes, the last of which switches between 200 and 320.
 */
import { useState } from "react";
import { View } from "react-native";

import { Button } from "@/ui/button";
import { FitText } from "@/ui/fitText";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

export default function FitTextSection() {
  const { text, card } = usePalette();
  // The boxes are keyed by index, so the last one stays mounted as it widens and its text has to
  // refit in place. Keys made from the width would also clash once two boxes measure 320.
  const [wide, setWide] = useState(false);
  return (
    <Exhibit title="One line in boxes of 320, 240 and 120, and in one that you can widen" row={false}>
      {[320, 240, 120, wide ? 320 : 200].map((width, index) => (
        <View key={index} testID={`fit-${index}`} style={{ width, backgroundColor: card }}>
          <FitText text="おはようございます、よく眠れました" style={[Type.heading, { color: text }]} />
        </View>
      ))}
      <Button label={wide ? "Narrower" : "Wider"} size="compact" variant="secondary" onPress={() => setWide(!wide)} />
    </Exhibit>
  );
}
