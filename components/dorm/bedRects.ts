import { shade } from "@/lib/dorm/sleeper";
import { RevozGold } from "@/ui/tones";

/** In units, from the top left corner; later ones lie over earlier ones. */
export type Rect = readonly [x: number, y: number, width: number, height: number, color: string];

const POST = "#8D79B8";
const POST_CAP = "#A996D1";
const RAIL = "#5E4D80";
const FOOT = "#3E3357";
const SHEET = "#E9E2F3";
const MATTRESS = "#CFC3E2";
const WHITE = "#FFFFFF";
const PILLOW_SHADOW = "#D9D0E6";
const FOLDED = "#9F8BC4";
const FOLDED_LIT = "#B9A8D8";
const EYE = "#5A4A78";
const CHEEK = "#F6B6C8";
const DARK_LAMP = "#6B6378";
const RUDU = { face: "#FFF8EE", cap: "#F2C94C", tassel: "#E0B43A" };
const RADAD = { face: "#FFF1F4", band: "#C9B6F0", dot: "#F38FB5" };

export const FRAME: readonly Rect[] = [
  [0, 2, 2, 10, POST],
  [0, 1, 2, 1, POST_CAP],
  [16, 5, 2, 7, POST],
  [16, 4, 2, 1, POST_CAP],
  [2, 7, 14, 1, SHEET],
  [2, 8, 14, 1, MATTRESS],
  [2, 9, 14, 2, RAIL],
  [0, 12, 1, 1, FOOT],
  [17, 12, 1, 1, FOOT],
  [2, 5, 7, 2, WHITE],
  [2, 6, 7, 1, PILLOW_SHADOW],
];

export const FOLDED_BLANKET: readonly Rect[] = [
  [8, 6, 8, 2, FOLDED],
  [8, 6, 8, 1, FOLDED_LIT],
  [8, 6, 1, 2, SHEET],
];

const face = (color: string): Rect[] => [
  [2, 2, 7, 4, color],
  [3, 4, 2, 1, EYE],
  [6, 4, 2, 1, EYE],
  [2, 5, 1, 1, CHEEK],
  [8, 5, 1, 1, CHEEK],
];

export function headRects(buddy: string): Rect[] {
  return buddy === "radad"
    ? [...face(RADAD.face), [2, 2, 7, 1, RADAD.band], ...[2, 4, 6, 8].map((x): Rect => [x, 1, 1, 1, RADAD.dot])]
    : [...face(RUDU.face), [2, 2, 7, 1, RUDU.cap], [9, 2, 1, 1, RUDU.cap], [9, 3, 1, 1, RUDU.tassel]];
}

export function blanketRects(color: string, upToChin: boolean): Rect[] {
  const lit = shade(color, 0.35);
  const blanket: Rect[] = [
    [10, 4, 5, 1, color],
    [9, 5, 7, 3, color],
    [9, 5, 7, 1, lit],
    [9, 7, 7, 1, shade(color, -0.15)],
    [9, 5, 1, 3, WHITE],
  ];
  return upToChin ? [...blanket, [6, 6, 4, 2, color], [6, 6, 4, 1, lit]] : blanket;
}

/** Counted from the bed's right edge. */
export const lampRects = (lit: boolean): Rect[] => [
  [0, 4, 2, 2, lit ? RevozGold.gold : DARK_LAMP],
  [0.5, 6, 1, 5, POST],
  [0, 11, 2, 1, RAIL],
];
