/** A worklet too, so that animations can use it. */
export function clamp(value: number, least: number, most: number): number {
  "worklet";
  return Math.min(most, Math.max(least, value));
}
