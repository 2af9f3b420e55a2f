import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewProps, type ViewStyle } from "react-native";

import { PressScale, type PressScaleProps } from "./pressScale";
import { type Palette, useThemeStyles } from "./theme";
import { selectedChip, useRevozTone } from "./tones";
import { ButtonMetrics, touchSlop, Type } from "./type";

type ChipProps = Omit<PressScaleProps, "children" | "style" | "disabled"> & {
  label: string;
  icon?: ReactNode;
  /** Leave it out on a chip that only acts. */
  selected?: boolean;
  disabled?: boolean;
  height?: number;
  /** Shares the width of its row evenly with its neighbours. */
  grow?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** A button unless `accessibilityRole` makes it a "radio", a "checkbox" or a "tab". */
export function Chip(props: ChipProps) {
  const { label, icon, selected, disabled = false, height = 36, grow, style, textStyle, ...pressable } = props;
  const styles = useThemeStyles(createStyles);
  const chosen = selectedChip(useRevozTone());
  const role = props.accessibilityRole ?? "button";
  const state = role === "radio" || role === "checkbox" ? { checked: selected ?? false } : { selected };
  const { top, bottom } = touchSlop(height);
  return (
    <PressScale
      accessibilityState={{ ...state, disabled }}
      hitSlop={{ top, bottom }}
      {...pressable}
      accessibilityRole={role}
      disabled={disabled}
      style={[
        styles.chip,
        { minHeight: height },
        grow && styles.grow,
        selected && chosen.fill,
        disabled && styles.disabled,
        style,
      ]}
    >
      {icon}
      <Text style={[styles.label, selected && chosen.text, textStyle]}>{label}</Text>
    </PressScale>
  );
}

/** Chips side by side, on as many lines as they need. */
export function ChipRow({ style, ...view }: ViewProps) {
  const styles = useThemeStyles(createStyles);
  return <View {...view} style={[styles.row, style]} />;
}

type TagProps = { label: string; icon?: ReactNode; fill?: string; ink?: string; style?: StyleProp<ViewStyle> };

/** A small pill that only tells. */
export function Tag({ label, icon, fill, ink, style }: TagProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={[styles.tag, fill !== undefined && { backgroundColor: fill }, style]}>
      {icon}
      <Text numberOfLines={1} style={[styles.tagLabel, ink !== undefined && { color: ink }]}>
        {label}
      </Text>
    </View>
  );
}

const createStyles = (palette: Palette) => {
  const pill = {
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    maxWidth: "100%",
    borderRadius: ButtonMetrics.radius,
    backgroundColor: palette.lavender,
  } as const;
  return StyleSheet.create({
    chip: { ...pill, gap: 6, minWidth: ButtonMetrics.touchTarget, paddingHorizontal: 14, paddingVertical: 6 },
    grow: { flex: 1, paddingHorizontal: 4 },
    disabled: { opacity: ButtonMetrics.disabledOpacity },
    label: { ...Type.captionStrong, flexShrink: 1, color: palette.text, textAlign: "center" },
    row: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
    tag: { ...pill, gap: 4, paddingHorizontal: 10, paddingVertical: 4 },
    tagLabel: { ...Type.microStrong, flexShrink: 1, color: palette.brandDark },
  });
};
