import type { ReactNode } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";

type RisingBarProps = {
  /** Of the height that the figure leaves; null leaves a stub. */
  percent: number | null;
  /** Stands on the bar. */
  figure?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Fills a column from its foot; its figure rises with it, however large its type. */
export function RisingBar({ percent, figure, style }: RisingBarProps) {
  return (
    <View style={styles.column}>
      <View style={{ flex: 100 - (percent ?? 0) }} />
      {figure}
      <View style={[styles.bar, percent === null ? styles.stub : { flex: percent }, style]} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignSelf: "stretch", alignItems: "center", gap: 4 },
  bar: { width: "72%", borderRadius: 6 },
  stub: { height: 3 },
});
