import type { ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

export function LabCard({ children }: { children: ReactNode }) {
  const styles = useThemeStyles(createStyles);
  return <View style={styles.card}>{children}</View>;
}

type LabRowProps = {
  /** Nothing follows it in its card. */
  last?: boolean;
  children: ReactNode;
};

export function LabRow({ last = false, children }: LabRowProps) {
  const styles = useThemeStyles(createStyles);
  return <View style={[styles.row, !last && styles.line]}>{children}</View>;
}

type LabCellsProps = { look?: "strong" | "plain" | "note" | "head"; last?: boolean; cells: readonly string[] };

/** A row of texts that share its width; the first says what the others are. */
export function LabCells({ look = "plain", last, cells }: LabCellsProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <LabRow last={last}>
      {cells.map((text, index) => (
        <Text key={index} style={[styles.cell, look === "strong" && index > 0 ? styles.muted : styles[look]]}>
          {text}
        </Text>
      ))}
    </LabRow>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    card: { borderRadius: 22, paddingHorizontal: 16, backgroundColor: palette.card },
    row: { flexDirection: "row", alignItems: "center", gap: 12, paddingVertical: 14 },
    line: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: palette.line },
    cell: { flex: 1 },
    strong: { ...Type.bodyStrong, color: palette.text },
    plain: { ...Type.body, color: palette.text },
    head: { ...Type.body, color: palette.textMuted },
    muted: { ...Type.body, color: palette.textMuted },
    note: { ...Type.caption, color: palette.textMuted },
  });
