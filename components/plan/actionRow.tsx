import { StyleSheet, Text } from "react-native";
import { AppIcon, type AppIconProps } from "@/ui/appIcon";
import { PressScale, type PressScaleProps } from "@/ui/pressScale";
import { type Palette, useThemeStyles } from "@/ui/theme";
import { Type } from "@/ui/type";

type ActionRowProps = Omit<PressScaleProps, "children" | "style"> & {
  label: string;
  mark: string;
  icon: string | Exclude<AppIconProps["name"], string>;
};

/** A full-width key: a sign or a symbol, its label, and a mark at the end. */
export function ActionRow({ label, mark, icon, ...pressable }: ActionRowProps) {
  const styles = useThemeStyles(createStyles);
  return (
    <PressScale
      accessibilityLabel={label}
      accessibilityRole="button"
      {...pressable}
      style={[styles.row, pressable.disabled && styles.disabled]}
    >
      {typeof icon === "string" ? <Text style={styles.sign}>{icon}</Text> : <AppIcon name={icon} size={20} />}
      <Text numberOfLines={1} style={styles.label}>
        {label}
      </Text>
      <Text style={styles.sign}>{mark}</Text>
    </PressScale>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: "row",
      alignItems: "center",
      gap: 10,
      minHeight: 52,
      paddingHorizontal: 12,
      borderRadius: 18,
      backgroundColor: palette.card,
    },
    disabled: { opacity: 0.4 },
    sign: { ...Type.subheading, minWidth: 20, color: palette.brand, textAlign: "center" },
    label: { ...Type.bodyStrong, flex: 1, color: palette.text },
  });
