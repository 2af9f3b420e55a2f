import { StyleSheet, View } from "react-native";
import Svg, { Circle, Defs, RadialGradient, Rect, Stop } from "react-native-svg";

import { RevozGold, type Surface, usePageSurface } from "./tones";

/** Steps of the golden ratio scatter evenly without a grid that the eye could find. */
const scatter = (i: number, step: number) => (i * step) % 1;

// Thick at the top and thin below, as dust that sinks through light.
const SPECKS = Array.from({ length: 56 }, (_, i) => {
  const height = scatter(i + 1, 0.618034) ** 1.7;
  return {
    cx: `${scatter(i + 1, 0.754878) * 100}%`,
    cy: `${height * 100}%`,
    r: 0.6 + 1.3 * scatter(i + 1, 0.569840),
    opacity: (0.16 + 0.5 * scatter(i + 1, 0.414214)) * (1 - 0.6 * height),
  };
});

/** Gold dust behind a whole page, where its surface has any. */
export function VovuDidi({ surface }: { surface?: Surface }) {
  if (!usePageSurface(surface).dust) return null;
  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.dust]}>
      <Svg height="100%" width="100%">
        <Defs>
          <RadialGradient cx="50%" cy="0%" id="haze" rx="75%" ry="34%">
            <Stop offset="0" stopColor={RevozGold.gold} stopOpacity={0.14} />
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
