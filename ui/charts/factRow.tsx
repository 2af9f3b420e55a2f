import type { ReactElement } from "react";
import { StyleSheet, Text, View } from "react-native";

import type { StackTone } from "../stackedCards";
import { Type } from "../type";

type FactRowProps = {
  label: string;
  value: string | ReactElement;
  note?: string;
  palette: StackTone;
  /** The first of a list has no rule above it. */
  first?: boolean;
};

export function FactRow({ label, value, note, palette, first = false }: FactRowProps) {
  const strong = [Type.bodyStrong, { color: palette.ink }];
  return (
    <View style={[styles.row, !first && [styles.ruled, { borderTopColor: palette.track }]]}>
      <View style={styles.texts}>
        <Text style={strong}>{label}</Text>
        {note ? <Text style={[Type.micro, { color: palette.muted }]}>{note}</Text> : null}
      </View>
      {typeof value === "string" ? <Text style={strong}>{value}</Text> : value}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", alignItems: "center", gap: 12 },
  ruled: { borderTopWidth: 1, paddingTop: 10 },
  texts: { flex: 1, gap: 2 },
});
