import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from "react-native";

import { Chip, ChipRow } from "./chip";
import { Pressable } from "./pressable";
import { Note, Paragraph } from "./text";
import { type Palette, useThemeStyles } from "./theme";
import { Type } from "./type";

export type RadioOption<Value> = { value: Value; label: string; note?: string; icon?: ReactNode };

type RadioGroupProps<Value> = {
  /** The name of the group for screen readers. */
  label: string;
  options: readonly RadioOption<Value>[];
  value: Value | null | undefined;
  onChange: (value: Value) => void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** One choice among cards that stand below each other. */
export function RadioGroup<Value extends string | number>(props: RadioGroupProps<Value>) {
  const { options, value: chosen, onChange, disabled = false, style } = props;
  const styles = useThemeStyles(createStyles);
  return (
    <View accessibilityLabel={props.label} accessibilityRole="radiogroup" style={[styles.options, style]}>
      {options.map(({ value, label, note, icon }) => (
        <Pressable
          key={value}
          accessibilityLabel={note ? `${label}, ${note}` : label}
          accessibilityRole="radio"
          accessibilityState={{ checked: value === chosen, selected: value === chosen, disabled }}
          disabled={disabled}
          onPress={() => onChange(value)}
          style={({ pressed }) => [styles.option, value === chosen && styles.selected, pressed && styles.pressed]}
        >
          {icon}
          <View style={styles.words}>
            <Paragraph>{label}</Paragraph>
            {note ? <Note>{note}</Note> : null}
          </View>
          {value === chosen && (
            <Text aria-hidden style={styles.check}>
              ✓
            </Text>
          )}
        </Pressable>
      ))}
    </View>
  );
}

/** One choice among chips. */
export function RadioChips<Value extends string | number>(props: RadioGroupProps<Value> & { grow?: boolean }) {
  const { options, value: chosen, onChange, disabled, grow, style } = props;
  return (
    <ChipRow accessibilityLabel={props.label} accessibilityRole="radiogroup" style={style}>
      {options.map(({ value, label, icon }) => (
        <Chip
          key={value}
          accessibilityRole="radio"
          disabled={disabled}
          grow={grow}
          icon={icon}
          label={label}
          onPress={() => onChange(value)}
          selected={value === chosen}
        />
      ))}
    </ChipRow>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    options: { gap: 12 },
    option: {
      flexDirection: "row",
      alignItems: "center",
      gap: 12,
      minHeight: 60,
      padding: 18,
      borderRadius: 18,
      borderWidth: 2,
      borderColor: "transparent",
      backgroundColor: palette.card,
    },
    selected: { borderColor: palette.brand, backgroundColor: palette.lavender },
    pressed: { opacity: 0.75 },
    words: { flex: 1, gap: 4 },
    check: { ...Type.heading, lineHeight: 21, color: palette.brand },
  });
