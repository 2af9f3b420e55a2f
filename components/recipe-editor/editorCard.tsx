import type { ReactNode } from "react";
import { StyleSheet, Text, View, type ViewProps } from "react-native";

import { Note, Subheading } from "@/ui/text";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type EditorCardProps = Pick<ViewProps, "children" | "onLayout"> & { title?: string; hint?: string; outline?: string };

export function EditorCard({ title, hint, outline, onLayout, children }: EditorCardProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <View onLayout={onLayout} style={[styles.card, outline !== undefined && { borderColor: outline }]}>
      {title ? (
        <View style={styles.words}>
          <Subheading>{title}</Subheading>
          {hint ? <Note>{hint}</Note> : null}
        </View>
      ) : null}
      {children}
    </View>
  );
}

/** One control of a card, under its name. */
export function Field({ label, hint, children }: { label?: string; hint?: string; children: ReactNode }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.field}>
      <View style={styles.words}>
        {label ? <Text style={styles.label}>{label}</Text> : null}
        {hint ? <Note>{hint}</Note> : null}
      </View>
      {children}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: {
      gap: 14,
      padding: 14,
      borderWidth: 1.5,
      borderRadius: 22,
      borderColor: palette.card,
      backgroundColor: palette.card,
    },
    words: { gap: 2 },
    field: { gap: 8 },
    label: { ...Type.bodyStrong, color: palette.text },
  });
