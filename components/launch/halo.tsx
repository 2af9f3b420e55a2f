import { useId } from "react";
import { StyleSheet, View } from "react-native";
import Svg, { Defs, RadialGradient, Rect, Stop } from "react-native-svg";

import { LaunchColor } from "@/ui/motionKit";

/** A soft glow centred behind its parent's content. */
export function Halo({ width, height = width }: { width: number; height?: number }) {
  const id = useId();
  return (
    <View aria-hidden style={styles.behind}>
      <Svg width={width} height={height}>
        <Defs>
          <RadialGradient id={id}>
            <Stop offset="0" stopColor={LaunchColor.accent} stopOpacity={0.22} />
            <Stop offset="0.55" stopColor={LaunchColor.accent} stopOpacity={0.08} />
            <Stop offset="1" stopColor={LaunchColor.accent} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect width={width} height={height} fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  behind: { ...StyleSheet.absoluteFill, alignItems: "center", justifyContent: "center", pointerEvents: "none" },
});
