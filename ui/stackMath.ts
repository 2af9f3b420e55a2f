/** How far a resting card reaches under the one that lies over it; also the corner radius of every card. */
export const STACK_OVERLAP = 24;
export const STACK_GAP = 10;
/** The time that the seam between two cards takes to open or close. */
export const STACK_SEGMENT_MS = 460;
export const STACK_STAGGER_MS = 80;

const SPRING_DECAY = 7;
const SPRING_FREQUENCY = 8;

export type CardSize = { header: number; full: number };
export type CardFrame = { top: number; height: number };

/** The length of a whole opening or closing. */
export function stackDuration(count: number): number {
  "worklet";
  return count > 1 ? STACK_SEGMENT_MS + (count - 2) * STACK_STAGGER_MS : 0;
}

/** Seams open from the top down and close from the bottom up. Seam s lies between the cards s - 1 and s. */
export function seamDelay(seam: number, count: number, opening: boolean): number {
  "worklet";
  return Math.max(0, opening ? seam - 1 : count - 1 - seam) * STACK_STAGGER_MS;
}

export function springCurve(x: number): number {
  "worklet";
  if (x <= 0) return 0;
  if (x >= 1) return 1;
  return 1 - Math.exp(-SPRING_DECAY * x) * Math.cos(SPRING_FREQUENCY * x);
}

/**
 * How far open each seam stands `elapsed` milliseconds into a move from the state `from` to `target`, 1 for open and 0
 * for closed. A card that joined since has no place in `from` and stands at the target.
 */
export function stackProgress(elapsed: number, from: readonly number[], target: number, count: number): number[] {
  "worklet";
  const progress = [target];
  for (let seam = 1; seam < count; seam += 1) {
    const start = from[seam] ?? target;
    const local = (elapsed - seamDelay(seam, count, target >= 0.5)) / STACK_SEGMENT_MS;
    progress.push(start + (target - start) * springCurve(local));
  }
  return progress;
}

/** Where each card stands, and how much of it shows. */
export function stackFrames(
  sizes: readonly CardSize[],
  progress: readonly number[],
  givenOverlap?: number,
  givenGap?: number,
): { frames: CardFrame[]; height: number } {
  "worklet";
  // A worklet's default parameters are read before its closure is unpacked, so they can't name a constant.
  const overlap = givenOverlap ?? STACK_OVERLAP;
  const gap = givenGap ?? STACK_GAP;
  const frames: CardFrame[] = [];
  let top = 0;
  let stackHeight = 0;
  sizes.forEach(({ header, full }, index) => {
    const above = sizes[index - 1];
    if (above) top += above.header + (above.full + gap - above.header) * Math.max(0, progress[index] ?? 0);
    const closed = Math.min(full, header + overlap);
    const open = index === sizes.length - 1 ? 1 : (progress[index + 1] ?? 0);
    // A closing seam swings past its end; the header stays whole all the same.
    const height = Math.max(Math.min(header, full), closed + (full - closed) * open);
    frames.push({ top, height });
    stackHeight = Math.max(stackHeight, top + height);
  });
  return { frames, height: stackHeight };
}

export function restingHeight(sizes: readonly CardSize[], expanded: boolean, overlap?: number, gap?: number): number {
  return stackFrames(sizes, Array(sizes.length).fill(expanded ? 1 : 0), overlap, gap).height;
}
