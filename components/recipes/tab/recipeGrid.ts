import { StyleSheet } from "react-native";

import { Spacing } from "@/ui/theme";

export const PANE_MARGIN = Spacing.three;

export const grid = StyleSheet.create({
  rows: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", rowGap: Spacing.three },
  cell: { width: "48.5%" },
});
