import { StyleSheet } from "react-native";

import { Chip } from "./chip";

type StepperPillProps = {
  delta: number;
  label: string;
  disabled?: boolean;
  height?: number;
  onStep: (delta: number) => void;
};

/** Steps a value down or up; `label` says it in words for screen readers. */
export function StepperPill({ delta, label, disabled, height = 32, onStep }: StepperPillProps) {
  return (
    <Chip
      accessibilityLabel={label}
      disabled={disabled}
      height={height}
      label={delta < 0 ? `−${-delta}` : `+${delta}`}
      onPress={() => onStep(delta)}
      style={styles.pill}
    />
  );
}

const styles = StyleSheet.create({ pill: { paddingHorizontal: 12 } });
