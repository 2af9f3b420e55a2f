import { StyleSheet, Text, View } from "react-native";

import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type LabCellsProps = { look?: "strong" | "plain" | "note" | "head"; cells: readonly string[] };

/** A row of texts that share its width; the first says what the others are. */
export function LabCells({ look = "plain", cells }: LabCellsProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.row}>
      {cells.map((text, index) => (
        <Text key={index} style={[styles.cell, look === "strong" && index > 0 ? styles.muted : styles[look]]}>
          {text}
        </Text>
      ))}
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: { flexDirection: "row", alignItems: "center", gap: 12, paddingVertical: 14 },
    cell: { flex: 1 },
    strong: { ...Type.bodyStrong, color: palette.text },
    plain: { ...Type.body, color: palette.text },
    head: { ...Type.body, color: palette.textMuted },
    muted: { ...Type.body, color: palette.textMuted },
    note: { ...Type.caption, color: palette.textMuted },
  });
