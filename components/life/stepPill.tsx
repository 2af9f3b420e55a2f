import { StyleSheet } from "react-native";

import { PanelChip } from "./panelChip";

type StepPillProps = { label: string; spoken: string; disabled?: boolean; onPress: () => void };

/** One end of a stepper. */
export function StepPill({ label, spoken, disabled, onPress }: StepPillProps) {
  return (
    <PanelChip
      accessibilityLabel={spoken}
      disabled={disabled}
      hitSlop={4}
      label={label}
      onPress={onPress}
      style={styles.pill}
    />
  );
}

const styles = StyleSheet.create({ pill: { minWidth: 38, paddingHorizontal: 4 } });
