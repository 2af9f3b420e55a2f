import { StyleSheet, Switch, Text, View } from "react-native";

import { type Palette, usePalette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

import { LabRow } from "./labCard";

type LabSwitchProps = {
  label: string;
  hint: string;
  value: boolean;
  onChange: (value: boolean) => void;
  last?: boolean;
};

export function LabSwitch({ label, hint, value, onChange, last }: LabSwitchProps) {
  const { brand, line } = usePalette();
  const styles = useThemeStyles(createStyles);
  return (
    <LabRow last={last}>
      <View style={styles.text}>
        <Text style={styles.label}>{label}</Text>
        <Text style={styles.hint}>{hint}</Text>
      </View>
      <Switch
        accessibilityLabel={label}
        onValueChange={onChange}
        thumbColor="#FFFFFF"
        trackColor={{ false: line, true: brand }}
        value={value}
        // The browser's switch draws its thumb in a colour of its own once it is on.
        {...{ activeThumbColor: "#FFFFFF" }}
      />
    </LabRow>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    text: { flex: 1, gap: 2 },
    label: { ...Type.bodyStrong, color: palette.text },
    hint: { ...Type.caption, color: palette.textMuted },
  });
