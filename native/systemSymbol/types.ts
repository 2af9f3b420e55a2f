import type { SFSymbol } from "expo-symbols";

import type outlines from "@/assets/symbols.json";

/** The symbols that `scripts/symbols.ts` has put into the app; run it after naming a new one. */
export type MaterialSymbol = keyof typeof outlines;

export type SystemSymbolProps = {
  ios: SFSymbol;
  /** Serves the web, too. */
  android: MaterialSymbol;
  /** Fills the Material symbol, which must be a single closed shape. */
  solid?: boolean;
  size: number;
  color: string;
  weight: "medium" | "semibold";
};
