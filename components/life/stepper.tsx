import { StyleSheet, Text, View } from "react-native";

import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { look } from "./lifeLook";
import { StepPill } from "./stepPill";

type StepperProps = {
  label: string;
  value: string;
  lessLabel: string;
  moreLabel: string;
  canLess?: boolean;
  canMore?: boolean;
  onStep: (direction: 1 | -1) => void;
};

export function Stepper({ label, value, lessLabel, moreLabel, canLess = true, canMore = true, onStep }: StepperProps) {
  const { text, textMuted } = usePalette();
  return (
    <View style={look.row}>
      <Text style={[look.fill, Type.micro, { color: textMuted }]}>{label}</Text>
      <StepPill disabled={!canLess} label="−" onPress={() => onStep(-1)} spoken={lessLabel} />
      <Text accessibilityLiveRegion="polite" style={[styles.value, { color: text }]}>
        {value}
      </Text>
      <StepPill disabled={!canMore} label="+" onPress={() => onStep(1)} spoken={moreLabel} />
    </View>
  );
}

const styles = StyleSheet.create({ value: { ...Type.body, ...Type.figure, minWidth: 66, textAlign: "center" } });
