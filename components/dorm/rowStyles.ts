import { StyleSheet } from "react-native";

import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

/** What the lists of a dorm have in common. */
export const useRowStyles = () => useThemeStyles(createStyles);

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    list: { gap: 2 },
    row: { flexDirection: "row", alignItems: "center", gap: 10 },
    /** A row that may be filled: its fill reaches past the card's text. */
    line: { flexDirection: "row", alignItems: "center", gap: 10, marginHorizontal: -8, padding: 8, borderRadius: 16 },
    ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: palette.line },
    words: { flex: 1, gap: 2 },
    grow: { flex: 1 },
    /** Words and what belongs to them: side by side, or one below the other before a name is cut. */
    beside: { flex: 1, flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 10, rowGap: 4 },
    whole: { flexGrow: 1, flexShrink: 1, gap: 2 },
    nameLine: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 6, rowGap: 2 },
    name: { ...Type.bodyStrong, flexShrink: 1, color: palette.text },
    strong: { ...Type.captionStrong, color: palette.text, fontVariant: ["tabular-nums"] },
    small: { ...Type.micro, color: palette.textMuted, fontVariant: ["tabular-nums"] },
    centred: { textAlign: "center" },
    item: { gap: 8, padding: 12, borderRadius: 18, backgroundColor: palette.bg },
  });
