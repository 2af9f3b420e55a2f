import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

import type { RecipeTone } from "@/lib/recipes/useRecipePage";
import type { Palette } from "@/ui/theme";
import { useToneStyles } from "@/ui/tones";

type ToneCardProps = { tone: RecipeTone; style?: StyleProp<ViewStyle>; children: ReactNode };

export function ToneCard({ tone, style, children }: ToneCardProps) {
  return <View style={[useToneStyles(tone, createStyles).card, style]}>{children}</View>;
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 18,
      borderRadius: 24,
      borderWidth: 1,
      borderColor: palette.line,
      backgroundColor: palette.card,
    },
  });
