import type { Ref } from "react";
import { type StyleProp, StyleSheet, Text, TextInput, type TextInputProps, View, type ViewStyle } from "react-native";

import { ErrorText, Note } from "./text";
import { type Palette, useAppearance, useThemeStyles } from "./theme";
import { Type } from "./type";

type TextFieldProps = TextInputProps & {
  ref?: Ref<TextInput>;
  /** Stands above the field and names it. Without one, give it an `accessibilityLabel`. */
  label?: string;
  hint?: string;
  error?: string | null;
  /** Stands at the right below the field, such as "12/40". */
  counter?: string;
  boxStyle?: StyleProp<ViewStyle>;
};

export function TextField({ label, hint, error, counter, boxStyle, style, ...input }: TextFieldProps) {
  const { palette, scheme } = useAppearance();
  const styles = useThemeStyles(createStyles);
  return (
    <View style={[styles.box, boxStyle]}>
      {label ? <Text style={styles.label}>{label}</Text> : null}
      <TextInput
        accessibilityLabel={label}
        keyboardAppearance={scheme}
        placeholderTextColor={palette.textMuted}
        {...input}
        style={[
          styles.field,
          input.multiline && styles.multiline,
          input.editable === false && styles.locked,
          error ? styles.wrong : null,
          style,
        ]}
      />
      {hint || counter ? (
        <View style={styles.below}>
          <Note style={styles.hint}>{hint}</Note>
          {counter ? <Note>{counter}</Note> : null}
        </View>
      ) : null}
      {error ? <ErrorText>{error}</ErrorText> : null}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    box: { gap: 8 },
    label: { ...Type.bodyStrong, color: palette.text },
    field: {
      ...Type.body,
      paddingHorizontal: 16,
      paddingVertical: 14,
      borderRadius: 16,
      borderWidth: 1.5,
      borderColor: palette.line,
      backgroundColor: palette.card,
      color: palette.text,
      outlineColor: palette.brand,
    },
    multiline: { minHeight: 96, textAlignVertical: "top" },
    locked: { color: palette.textMuted },
    wrong: { borderColor: palette.error },
    below: { flexDirection: "row", gap: 12 },
    hint: { flex: 1 },
  });
