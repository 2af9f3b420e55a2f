import type { Sound } from "./sound";

const MEMORY_MS = 40_000;
/** Prominence below which a sound may be a small drop, and a large one. */
const SIZES = [2, 12];
/** A drop is over in half a second. */
const LONGEST_FRAMES = 25;
/** Any room may be a pattering one until it was heard for a while. */
const AT_FIRST = 2;

/** Heavy rain makes sounds of its own, by the dozen: among many, one more means less. */
export class Patter {
  private readonly drops = SIZES.map(() => AT_FIRST);
  private heardMs = 0;

  /** How many small and large drops were heard lately, as logarithms; then counts this sound too. */
  dropsBefore({ prominence, first, last }: Pick<Sound, "prominence" | "first" | "last">, startedMs: number): number[] {
    const { drops } = this;
    const left = Math.exp((this.heardMs - startedMs) / MEMORY_MS);
    this.heardMs = startedMs;
    const before = drops.map((_, size) => Math.log(1 + (drops[size]! *= left)));
    const size = SIZES.findIndex((largest) => prominence < largest);
    if (size >= 0 && last - first < LONGEST_FRAMES) drops[size]! += 1;
    return before;
  }

  /** The room's own sound has changed. */
  relearn(): void {
    this.drops.fill(AT_FIRST);
  }
}
