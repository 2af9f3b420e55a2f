import { clamp } from "@/lib/numbers/clamp";

/** How far the scene reaches over the deck. */
export const SCENE_OVERLAP = 44;
export const DECK_TOP = 38;
export const DECK_BOTTOM = 6;

const ART_RATIO = 1.75;
const SMALLEST_SHARE = 0.85;
const PLAN_LIMIT = { least: 214, most: 300, sceneShare: 0.9 };

/** Measured heights; 0 until they are known. `deck` is its first block, with the plan card in it. */
export type HomeHeights = { viewport: number; top: number; deck: number; plan: number };

/** The scene takes what the first screenful leaves it, within the page's width; the plan card may take some of that. */
export function homeLayout(frameWidth: number, { viewport, top, deck, plan }: HomeHeights) {
  const heightIn = (width: number, most: number) => Math.min(Math.max(0, width), most) / ART_RATIO;
  const base = heightIn(frameWidth - 64, 330);
  const measured = viewport > 0 && top > 0 && deck > 0;
  const free = measured ? viewport - top - DECK_TOP - deck - DECK_BOTTOM + SCENE_OVERLAP : base;
  const height = Math.round(Math.max(SMALLEST_SHARE * base, Math.min(heightIn(frameWidth - 24, 400), free)));
  const planRoom = measured && plan > 0 ? free + plan - PLAN_LIMIT.sceneShare * base : 0;
  return {
    scene: { width: ART_RATIO * height, height },
    planLimit: Math.round(clamp(planRoom, PLAN_LIMIT.least, PLAN_LIMIT.most)),
  };
}
