import { StyleSheet, View } from "react-native";

import { AppIcon, type IconName } from "@/ui/appIcon";
import { PressScale, type PressScaleProps } from "@/ui/pressScale";
import { usePalette } from "@/ui/theme";

const NEWS_RED = "#E5484D";

type DotKeyProps = Pick<PressScaleProps, "ref" | "onPress"> & { icon: IconName; label: string; dot: boolean };

/** A round key of home's brand row; its dot says that something waits behind it. */
export function DotKey({ icon, label, dot, ...pressable }: DotKeyProps) {
  const { card } = usePalette();
  return (
    <PressScale
      {...pressable}
      accessibilityLabel={label}
      accessibilityRole="button"
      hitSlop={8}
      scaleTo={0.9}
      style={styles.key}
    >
      <AppIcon frame="disc" name={icon} />
      {dot && <View style={[styles.dot, { borderColor: card }]} />}
    </PressScale>
  );
}

const styles = StyleSheet.create({
  key: { borderRadius: 20, boxShadow: "0 2px 8px rgba(34,25,53,0.06)" },
  dot: {
    position: "absolute",
    top: -1,
    right: -1,
    width: 13,
    height: 13,
    borderRadius: 7,
    borderWidth: 2,
    backgroundColor: NEWS_RED,
  },
});
