import { useState } from "react";
import { Pressable, StyleSheet, Text, View } from "react-native";
import { useSharedValue } from "react-native-reanimated";

import { CheckGlyph } from "@/ui/checkGlyph";
import { usePalette } from "@/ui/theme";
import { StrikeText, TickMark } from "@/ui/tick";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

const steps = [
  "Dim the lights",
  "Breathe for four minutes",
  "寝る前に深呼吸をして、スマートフォンを遠くに置き、部屋の明かりを落としてゆっくり休む",
];

export default function Ticks() {
  const palette = usePalette();
  const [done, setDone] = useState<readonly string[]>([steps[0]!]);
  const toggle = (step: string) => setDone(done.includes(step) ? done.filter((one) => one !== step) : [...done, step]);
  return (
    <>
      <Exhibit title="A checklist: press a row" row={false}>
        {steps.map((step) => (
          <Pressable
            key={step}
            role="checkbox"
            aria-checked={done.includes(step)}
            onPress={() => toggle(step)}
            style={styles.row}
          >
            <TickMark
              checked={done.includes(step)}
              size={30}
              fill={palette.button}
              ink={palette.onButton}
              style={{ borderWidth: 1.5, borderColor: palette.lavenderDeep }}
            >
              <Text>🌙</Text>
            </TickMark>
            <StrikeText
              done={done.includes(step)}
              textStyle={[Type.bodyStrong, { color: palette.text }]}
              color={palette.textMuted}
              style={styles.words}
            >
              {step}
            </StrikeText>
          </Pressable>
        ))}
      </Exhibit>
      <Exhibit title="Tick marks at 17, 24, 30 and 46">
        {[17, 24, 30, 46].map((size) => (
          <TickMark key={size} checked size={size} fill={palette.button} ink={palette.onButton} />
        ))}
      </Exhibit>
      <Exhibit title="A check mark as it is drawn: 0, 0.01, 0.2, 0.42, 0.71, 1">
        {[0, 0.01, 0.2, 0.42, 0.71, 1].map((progress) => (
          <Still key={progress} progress={progress} color={palette.brand} />
        ))}
      </Exhibit>
    </>
  );
}

function Still({ progress, color }: { progress: number; color: string }) {
  const value = useSharedValue(progress);
  return (
    <View style={styles.still}>
      <CheckGlyph size={40} color={color} progress={value} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12, minHeight: 44 },
  words: { flex: 1 },
  still: { width: 40, height: 40, borderRadius: 8, borderWidth: 1, borderColor: "#8884" },
});
