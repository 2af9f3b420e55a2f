import { StyleSheet } from "react-native";

import type { Palette } from "@/ui/theme";
import { Type } from "@/ui/type";

/** What the rows of the step, breathing and sound editors share. */
export const createRowStyles = (palette: Palette) =>
  StyleSheet.create({
    column: { gap: 10 },
    row: { flexDirection: "row", alignItems: "center", gap: 6 },
    box: { paddingHorizontal: 14, paddingVertical: 10, borderRadius: 16, backgroundColor: palette.bg },
    fill: { flex: 1 },
    label: { ...Type.bodyStrong, color: palette.text },
    value: {
      ...Type.captionStrong,
      minWidth: 48,
      color: palette.text,
      fontVariant: ["tabular-nums"],
      textAlign: "center",
    },
  });
