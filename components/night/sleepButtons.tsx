import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import Animated, { FadeIn } from "react-native-reanimated";

import { AppIcon } from "@/ui/appIcon";
import { Button } from "@/ui/button";
import { NightColor } from "@/ui/tones";
import { useLatestCallback } from "@/ui/useLatestCallback";

import type { StartPhase } from "./useSleepScreen";

type SleepStartButtonProps = {
  phase: StartPhase;
  label: string;
  startingLabel: string;
  startedLabel: string;
  disabled: boolean;
  onPress: () => void;
  /** The recording has begun. */
  onDone: () => void;
};

export function SleepStartButton(props: SleepStartButtonProps) {
  const { phase, label, startingLabel, startedLabel, disabled, onPress, onDone } = props;
  const done = useLatestCallback(onDone);
  useEffect(() => {
    if (phase === "check") done();
  }, [phase, done]);

  const labels = { button: label, morph: startingLabel, check: startedLabel };
  return (
    <View style={styles.slot}>
      <Button
        accessibilityLiveRegion="polite"
        disabled={disabled}
        fill={NightColor.brand}
        icon={<AppIcon color="#FFFFFF" name="night" selected size={19} />}
        ink="#FFFFFF"
        label={labels[phase]}
        loading={phase !== "button"}
        onPress={onPress}
        surface="night"
      />
    </View>
  );
}

type SleepEndButtonProps = {
  label: string;
  savingLabel: string;
  saving: boolean;
  disabled: boolean;
  onPress: () => void;
};

export function SleepEndButton({ label, savingLabel, saving, disabled, onPress }: SleepEndButtonProps) {
  return (
    <Animated.View entering={FadeIn.duration(500)} style={styles.slot}>
      <Button
        accessibilityLiveRegion="polite"
        disabled={disabled}
        fill={NightColor.card}
        icon={<AppIcon color={NightColor.ink} name="day" selected size={18} />}
        ink={NightColor.ink}
        label={saving ? savingLabel : label}
        loading={saving}
        onPress={onPress}
        style={styles.end}
        surface="night"
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  slot: { width: 236, minHeight: 68, alignSelf: "center", justifyContent: "center" },
  end: { borderWidth: 1, borderColor: "rgba(240, 237, 245, 0.14)" },
});
