import { NOTABLE_DELTA } from "@/lib/habits/sleepProfile";
import { useAppearance } from "@/ui/theme";

/** A better score and a worse one, on a light card and on a dark one. */
export const DELTA_COLORS = {
  light: { up: "#2E9E6B", down: "#D2557A" },
  dark: { up: "#7FD3A8", down: "#F28BA8" },
} as const;

/** Small print on a light card needs a darker rose. */
const SMALL_PRINT = { ...DELTA_COLORS, light: { up: "#2E9E6B", down: "#C2557A" } } as const;

type DeltaColors = { up: string; down: string };

export function useDeltaColors(smallPrint = false): DeltaColors {
  return (smallPrint ? SMALL_PRINT : DELTA_COLORS)[useAppearance().scheme];
}

/** A text's style; none for a difference smaller than `from`. */
export function deltaStyle(delta: number | null, { up, down }: DeltaColors, from = NOTABLE_DELTA) {
  return delta === null || Math.abs(delta) < from ? null : { color: delta > 0 ? up : down };
}
