import { StyleSheet, View } from "react-native";
import Svg, { Circle, Defs, RadialGradient, Rect, Stop } from "react-native-svg";

import { RevozGold, type Surface, usePageSurface } from "./tones";

/** A deterministic pseudo-random number. */
function chance(seed: number): number {
  const value = Math.sin(seed * 12.9898) * 43758.5453;
  return value - Math.floor(value);
}

// Thick at the top and thin below, as dust that sinks through light.
const SPECKS = Array.from({ length: 84 }, (_, i) => {
  const height = chance(i + 0.1) ** 1.6;
  const size = chance(i + 0.2) ** 3;
  return {
    cx: `${chance(i + 0.3) * 100}%`,
    cy: `${height * 100}%`,
    r: 0.5 + 1.3 * size,
    opacity: (0.25 + 0.6 * chance(i + 0.4)) * (1 - 0.6 * height),
  };
});

/** Gold dust behind a whole page, where its surface has any. */
export function VovuDidi({ surface }: { surface?: Surface }) {
  if (!usePageSurface(surface).dust) return null;
  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.dust]}>
      <Svg height="100%" width="100%">
        <Defs>
          <RadialGradient cx="50%" cy="0%" id="haze" rx="80%" ry="30%">
            <Stop offset="0" stopColor={RevozGold.gold} stopOpacity={0.11} />
            <Stop offset="1" stopColor={RevozGold.gold} stopOpacity={0} />
          </RadialGradient>
        </Defs>
        <Rect fill="url(#haze)" height="100%" width="100%" />
        {SPECKS.map((speck) => (
          <Circle key={speck.cx} fill={RevozGold.gold} {...speck} />
        ))}
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  dust: { pointerEvents: "none" },
});
