/** The sleeping companions fill the width that the margins leave, but never crowd out what stands below. */
export function loginArtSize(width: number, height: number, margin: number): number {
  return Math.round(Math.min(width - 2 * margin, 280, Math.max(150, 0.28 * height)));
}
