import { type ReactNode } from "react";
import { StyleSheet, Text, View } from "react-native";

import { type Palette, Spacing, useThemeStyles } from "@/ui/theme";
import { DayColor, NightColor, type Surface } from "@/ui/tones";
import { Type } from "@/ui/type";

type Props = {
  /** What the state is called. */
  title: string;
  /** Lays the control on a night or a day panel, whatever the page's appearance. */
  surface?: Surface;
  /** Side by side, or one below the other when false. */
  row?: boolean;
  children: ReactNode;
};

/** One state of a control, or a few that belong together. */
export function Exhibit({ title, surface = "auto", row = true, children }: Props) {
  const styles = useThemeStyles(createStyles);
  return (
    <View style={styles.exhibit}>
      <Text style={styles.title}>{title}</Text>
      <View style={[row ? styles.row : styles.column, surface !== "auto" && [styles.panel, styles[surface]]]}>
        {children}
      </View>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    exhibit: { gap: Spacing.two },
    title: { ...Type.micro, color: palette.textMuted },
    row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: Spacing.three },
    column: { gap: Spacing.three },
    panel: { padding: Spacing.three, borderRadius: 20 },
    night: { backgroundColor: NightColor.page },
    day: { backgroundColor: DayColor.page },
  });
