import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, Text, type TextStyle } from "react-native";

import { type Palette, useThemeStyles } from "@/ui/theme";
import { TypeSize } from "@/ui/type";

type AccountTextProps = {
  children: ReactNode;
  /** Read out whenever it changes. */
  live?: boolean;
  style?: StyleProp<TextStyle>;
};

export function AccountText({ children, live, style }: AccountTextProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <Text accessibilityLiveRegion={live ? "polite" : undefined} style={[styles.text, style]}>
      {children}
    </Text>
  );
}

export function AccountError({ children, style }: Omit<AccountTextProps, "live">) {
  const styles = useThemeStyles(createStyles);
  return (
    <Text accessibilityRole="alert" style={[styles.text, styles.error, style]}>
      {children}
    </Text>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    text: { color: palette.textMuted, fontSize: TypeSize.body, fontWeight: "700", lineHeight: 22 },
    error: { color: palette.error, lineHeight: 20 },
  });
