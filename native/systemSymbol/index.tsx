import Svg, { Path } from "react-native-svg";

import outlines from "@/assets/symbols.json";

import type { SystemSymbolProps } from "./types";

export function SystemSymbol({ android, solid, size, color, weight }: SystemSymbolProps) {
  const outline = outlines[android][weight];
  const outerEdge = outline.slice(0, outline.indexOf("z") + 1);
  return (
    <Svg width={size} height={size} viewBox="0 -960 960 960" pointerEvents="none">
      <Path d={solid ? outerEdge : outline} fill={color} />
    </Svg>
  );
}
