import Svg, { Path } from "react-native-svg";

import outlines from "@/assets/symbols.json";

import type { SystemSymbolProps } from "./types";

export function SystemSymbol({ android, size, color, weight }: SystemSymbolProps) {
  const outline = outlines[android];
  return (
    <Svg width={size} height={size} viewBox="0 -960 960 960" pointerEvents="none">
      <Path d={outline[weight]} fill={color} />
    </Svg>
  );
}
