/** How far the scene reaches over the deck. */
export const SCENE_OVERLAP = 44;
export const DECK_TOP = 38;
export const DECK_BOTTOM = 6;

const ART_RATIO = 1.75;
const SMALLEST_SHARE = 0.85;

/** Measured heights; 0 until they are known. */
export type HomeHeights = { viewport: number; top: number; words: number; deck: number };

/**
 * The scene takes what the first screenful leaves it, within the width of the page. Where that is too little for the
 * companion's words as well, they stay unsaid, and the start button in view.
 */
export function homeLayout(frameWidth: number, { viewport, top, words, deck }: HomeHeights) {
  const heightIn = (width: number, most: number) => Math.min(Math.max(0, width), most) / ART_RATIO;
  const base = heightIn(frameWidth - 64, 330);
  const smallest = SMALLEST_SHARE * base;
  const measured = viewport > 0 && top > 0 && deck > 0;
  const free = measured ? viewport - top - DECK_TOP - deck - DECK_BOTTOM + SCENE_OVERLAP : base + words;
  const speaks = free - words >= smallest;
  const height = Math.round(Math.max(smallest, Math.min(heightIn(frameWidth - 24, 400), speaks ? free - words : free)));
  return { scene: { width: ART_RATIO * height, height }, speaks };
}
