import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

/** A point of a list, whose further lines start clear of its mark. */
export function MarkedLine({ mark, text, children }: { mark: string; text: string; children?: ReactNode }) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.line}>
      <Text style={styles.mark}>{`${mark} `}</Text>
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    line: { flexDirection: "row", alignItems: "flex-start", gap: 4 },
    mark: { ...Type.caption, minWidth: 18, color: palette.brand },
    text: { ...Type.caption, flex: 1, color: palette.text },
  });
