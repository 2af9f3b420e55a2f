import { StyleSheet } from "react-native";

import type { Palette } from "@/ui/theme";
import { Type } from "@/ui/type";

export const reviewStyles = (palette: Palette) =>
  StyleSheet.create({
    stack: { gap: 16 },
    card: { gap: 10 },
    kicker: { ...Type.microStrong, color: palette.brand },
    copy: { ...Type.body, color: palette.textMuted },
    small: { ...Type.micro, color: palette.textMuted },
    value: { ...Type.heading, ...Type.figure, color: palette.text },
    metrics: { flexDirection: "row", flexWrap: "wrap", gap: 12 },
    metric: { flex: 1, minWidth: 110, gap: 2 },
    notice: { ...Type.bodyStrong, color: palette.brand },
    actionHeader: { flexDirection: "row", alignItems: "center", gap: 12 },
    flexText: { flex: 1 },
  });
