/*
 * Shows three glass rows that enter in turn, each with its index as its place in the sequence. The
 * button raises a counter that is the key of the View around them, so React drops the old rows and
 * mounts new ones, which plays the entrance again.
 */
import { useState } from "react";
import { Text, View } from "react-native";

import { Appear } from "@/ui/appear";
import { Button } from "@/ui/button";
import { ThemeGlass } from "@/ui/glass";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

export default function AppearSection() {
  const { text } = usePalette();
  // Goes 0, 1, 2 and so on; what matters is that it differs from the key before.
  const [round, setRound] = useState(0);
  return (
    <Exhibit title="One after the other, from below" row={false}>
      <Button label="Again" size="compact" variant="secondary" onPress={() => setRound(round + 1)} />
      <View key={round} style={{ gap: 8 }}>
        {["First", "Second", "Third"].map((label, index) => (
          <Appear key={label} index={index}>
            <ThemeGlass>
              <Text style={[Type.body, { color: text }]}>{label}</Text>
            </ThemeGlass>
          </Appear>
        ))}
      </View>
    </Exhibit>
  );
}
