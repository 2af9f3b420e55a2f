import { clamp } from "@/lib/numbers/clamp";

export type Point = { x: number; y: number };
export type TintStops = readonly [string, string, string];

function toUnit(ratio: number): number {
  "worklet";
  return clamp(ratio, 0, 1);
}

export function completionRatio(done: number, total: number): number {
  "worklet";
  return Number.isFinite(done) && Number.isFinite(total) && total > 0 ? toUnit(done / total) : 0;
}

export function gaugeRatio(score: number | null | undefined): number {
  return typeof score === "number" && Number.isFinite(score) ? toUnit(score / 100) : 0;
}

/** Where a clock stands within its window from `start` to `end`; an empty window is a step. */
export function segment(progress: number, start: number, end: number): number {
  "worklet";
  if (end <= start) return progress >= end ? 1 : 0;
  return toUnit((progress - start) / (end - start));
}

/** The cubic ease-out of the animation library, for values that follow a clock of their own. */
export function easeOut(progress: number): number {
  "worklet";
  return 1 - (1 - toUnit(progress)) ** 3;
}

/** The number that a count-up shows at `t` of its way. */
export function countFrame(from: number, to: number, t: number): number {
  return Math.round(from + (to - from) * easeOut(t));
}

function channel(colour: string, index: number): number {
  "worklet";
  const digits = colour.replace("#", "");
  return parseInt(digits.slice(index * 2, index * 2 + 2), 16);
}

/** Mixes two colours of six hexadecimal digits. */
export function mixHex(from: string, to: string, t: number): string {
  "worklet";
  const share = toUnit(t);
  let mixed = "#";
  for (let index = 0; index < 3; index += 1) {
    const start = channel(from, index);
    const value = Math.round(start + (channel(to, index) - start) * share);
    mixed += value.toString(16).padStart(2, "0");
  }
  return mixed.toUpperCase();
}

/** The colour at a ratio between stops that stand at 0, 0.5 and 1. */
export function tintAt(stops: TintStops, ratio: number): string {
  "worklet";
  const place = toUnit(ratio) * 2;
  return place <= 1 ? mixHex(stops[0], stops[1], place) : mixHex(stops[1], stops[2], place - 1);
}

/** The progress at which the first arm of a check mark is drawn and the second begins. */
export const CHECK_SPLIT = 0.42;

const CHECK_DESIGN_SIZE = 68;

/** The check mark's three points in a square of `size`, and the width of its stroke. */
export function checkGeometry(size: number): { a: Point; b: Point; c: Point; stroke: number } {
  const scale = size / CHECK_DESIGN_SIZE;
  const point = (x: number, y: number) => ({ x: x * scale, y: y * scale });
  return { a: point(22, 35), b: point(30.5, 43.5), c: point(47, 25.5), stroke: Math.max(2, 4.5 * scale) };
}

/** How far, in degrees, each half of a ring has turned into view: first the right half, then the left. */
export function ringHalves(progress: number): { right: number; left: number } {
  "worklet";
  const ratio = toUnit(progress);
  return { right: Math.min(ratio, 0.5) * 360, left: Math.max(ratio - 0.5, 0) * 360 };
}

/** The turn, in degrees, of the coloured half-ring of a semicircular gauge. */
export function halfRingTurn(progress: number): number {
  "worklet";
  return -45 + toUnit(progress) * 180;
}

export function digitPlaces(value: number): number {
  "worklet";
  let places = 1;
  for (let rest = Math.floor(Math.abs(value)); rest >= 10; rest = Math.floor(rest / 10)) places += 1;
  return places;
}

/**
 * Where the digit strip of one decimal place stands, in cells. The ones roll along with the value; a higher place
 * stands still until the places below it carry over.
 */
export function odometerPosition(value: number, place: number): number {
  "worklet";
  const shown = Math.max(0, value);
  if (place === 0) return shown % 10;
  const unit = 10 ** place;
  return (Math.floor(shown / unit) % 10) + Math.max(0, (shown % unit) - (unit - 1));
}

/** A column above the value's highest digit is hidden, and fades in as the value reaches it. */
export function placeOpacity(value: number, place: number): number {
  "worklet";
  return place === 0 ? 1 : toUnit(value - (10 ** place - 1));
}

export function digitOffset(position: number, cell: number): number {
  "worklet";
  return -position * cell;
}

export type BurstParticle = {
  /** Radians from the right-hand direction, clockwise. */
  angle: number;
  /** Share of the burst's full reach. */
  reach: number;
  /** Diameter in points. */
  size: number;
  /** Which of the caller's colours it takes. */
  tone: number;
};

const PARTICLE_REACH = [1, 0.78, 0.9];

export function burstParticles(count: number): BurstParticle[] {
  const length = Math.max(0, Math.floor(count)) || 0;
  return Array.from({ length }, (_, index) => ({
    angle: (index / length) * 2 * Math.PI + (index % 2) * 0.2,
    reach: PARTICLE_REACH[index % 3]!,
    size: index % 2 ? 6 : 9,
    tone: index % 3,
  }));
}

export type RevealTier = {
  level: number;
  /** Steps of the box's shake. */
  shakes: number;
  glow: number;
  particles: number;
  rays: number;
};

const LEGENDARY: RevealTier = { level: 3, shakes: 7, glow: 1, particles: 24, rays: 12 };
const COMMON: RevealTier = { level: 0, shakes: 3, glow: 0.4, particles: 10, rays: 0 };
const revealTiers = new Map<unknown, RevealTier>([
  ["legendary", LEGENDARY],
  ["hidden", LEGENDARY],
  ["epic", { level: 2, shakes: 5, glow: 0.8, particles: 18, rays: 8 }],
  ["rare", { level: 1, shakes: 4, glow: 0.6, particles: 14, rays: 0 }],
]);

/** How grandly a box opens on a character of this rarity. */
export function revealTier(rarity: string | null | undefined): RevealTier {
  return revealTiers.get(rarity) ?? COMMON;
}

/** The length of one step of the box's shake. */
export const SHAKE_MS = 85;

/** The box leans to and fro, further with each step: from 6 degrees to 16. */
export function shakeAngle(step: number, shakes: number): number {
  const last = Math.max(1, shakes) - 1;
  const lean = 6 + (10 * Math.min(step, last)) / Math.max(1, last);
  return step % 2 ? -lean : lean;
}

export function wakeSky(hour: number): "night" | "morning" {
  return hour < 5 || hour >= 21 ? "night" : "morning";
}
