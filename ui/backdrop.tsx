import { StyleSheet, View } from "react-native";

import { Pressable } from "./pressable";
import { usePalette } from "./theme";

type BackdropProps = {
  onPress: () => void;
  /** Without one, screen readers and the keyboard pass over it. */
  label?: string;
  color?: string;
  disabled?: boolean;
};

/** Dims what lies behind a sheet or a dialog, and takes the tap beside it. */
export function Backdrop({ onPress, label, color, disabled }: BackdropProps) {
  const { backdrop } = usePalette();
  const style = [StyleSheet.absoluteFill, { backgroundColor: color ?? backdrop }];
  return label ? (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      disabled={disabled}
      onPress={onPress}
      style={style}
    />
  ) : (
    <View aria-hidden onResponderRelease={onPress} onStartShouldSetResponder={() => !disabled} style={style} />
  );
}
