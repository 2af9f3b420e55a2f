/*
 * Puts DoneButton through its outcomes and looks, then shows Burst by itself. The first four
 * buttons share one counter, printed below them, so a tester can see whether onDone ran after
 * instant, slow and failing work. The buttons further down report nothing and are there for tone,
 * size and how they settle.
 */
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useSharedValue } from "react-native-reanimated";

import { easeOutCubic, timing } from "@/ui/animate";
import { AppIcon } from "@/ui/appIcon";
import { Burst } from "@/ui/burst";
import { Button } from "@/ui/button";
import { DONE_TONE, DoneButton } from "@/ui/doneButton";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

/**
 * Resolves with undefined after the given milliseconds. "Save the plan" therefore ends after 1.5
 * seconds without a value, while "Fail" turns the result into false after 0.9 seconds, the value
 * that stands for failure here.
 */
const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

export default function DoneButtons() {
  const palette = usePalette();
  const [done, setDone] = useState(0);
  // Drives the lone Burst from 0 to 1. As a shared value it moves the animation without rendering
  // this section again.
  const progress = useSharedValue(0);
  return (
    <>
      <Exhibit title="At once, with a burst, after a while, failing" row={false}>
        <DoneButton label="Finish" onDone={() => setDone(done + 1)} doneLabel="Finished" />
        <DoneButton label="Claim 20 SUP" tone="gold" burst onDone={() => setDone(done + 1)} />
        <DoneButton label="Save the plan" onPress={() => wait(1500)} burst onDone={() => setDone(done + 1)} />
        <DoneButton label="Fail" onPress={() => wait(900).then(() => false)} onDone={() => setDone(done + 1)} />
        <Text testID="done" style={[Type.tiny, { color: palette.textMuted }]}>
          onDone ran {done} times
        </Text>
      </Exhibit>
      <Exhibit title="Tones, compact, disabled, staying done" surface="night">
        {(["brand", "accent", "gold", "light"] as const).map((tone) => (
          <DoneButton
            key={tone}
            compact
            label={tone}
            tone={tone}
            burst
            icon={<AppIcon name="check" size={16} color={DONE_TONE[tone].ink} />}
          />
        ))}
        <DoneButton compact label="Disabled" disabled tone="accent" />
        <DoneButton compact label="Stays" settle="stay" tone="accent" />
      </Exhibit>
      <Exhibit title="A long label in a narrow button">
        <DoneButton label="今夜の睡眠プランを保存して休む" style={{ width: 200 }} />
      </Exhibit>
      <Exhibit title="Burst">
        <View style={styles.stage}>
          <Burst progress={progress} colors={["#C9B6DA", "#F6D27A", "#74558E"]} reach={56} />
        </View>
        <Button
          size="compact"
          label="Let fly"
          onPress={() => {
            // Back to the start first: after one run the value rests at 1, and animating from 1 to
            // 1 would show nothing.
            progress.set(0);
            progress.set(timing(1, 900, easeOutCubic));
          }}
        />
      </Exhibit>
    </>
  );
}

const styles = StyleSheet.create({ stage: { width: 140, height: 140 } });
