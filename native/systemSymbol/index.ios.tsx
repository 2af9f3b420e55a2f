import { SymbolView } from "expo-symbols";

import type { SystemSymbolProps } from "./types";

export function SystemSymbol({ ios, size, color, weight }: SystemSymbolProps) {
  return <SymbolView name={ios} size={size} tintColor={color} weight={weight} />;
}
