import { isBreath, SOUND_KINDS } from "./soundKinds";

/** Prominence between which a sound may be a drop. */
const SMALLEST = 1.5;
const LARGEST = 18;
const MEMORY_MS = 40_000;
/** For each drop within memory an event has to be this much more prominent. */
const MARGIN = 2.2;
/** So many drops that some come in the rhythm of breath. */
const DOWNPOUR = 5;
/** Any room may be a pattering one until it was heard for a while. */
const AT_FIRST = 4;

/** Heavy rain makes sounds of its own, by the dozen: the more of them, the louder an event has to be. */
export class Patter {
  private drops = AT_FIRST;
  private heardMs = 0;

  /** Whether a sound is more than a drop. Of one as faint as a drop only breathing is left in `shares`. */
  standsOut(prominence: number, startedMs: number, shares: Float32Array): boolean {
    const breath = isBreath(shares);
    const small = prominence < LARGEST;
    this.drops *= Math.exp((this.heardMs - startedMs) / MEMORY_MS);
    this.heardMs = startedMs;
    if (small && !breath && prominence > SMALLEST) this.drops += 1;
    if (!small || prominence > SMALLEST + MARGIN * this.drops) return true;
    shares.forEach((_, kind) => {
      if (SOUND_KINDS[kind] !== "snore" && SOUND_KINDS[kind] !== "breath") shares[kind] = 0;
    });
    return breath && this.drops < DOWNPOUR;
  }

  /** The room's own sound has changed. */
  relearn(): void {
    this.drops = AT_FIRST;
  }
}
