import { clamp } from "@/lib/numbers/clamp";

import { BANDS } from "./bands";

const LEARN_FRAMES = 100;
const BLOCK_FRAMES = 50;
/** What lasts this many blocks without a pause belongs to the room. */
const MEMORY_BLOCKS = 10;
/** Salience up to which nothing happens. */
export const CALM = 3;

/** Steady sounds of any kind vary less than this, in the square of natural logarithms of power. */
const LIVELIEST = 1.2;

/**
 * The room's own sound: how loud each band is when nothing happens, and how much that varies.
 * Rain varies more than a fan, so an event has to rise further above it.
 */
export class Background {
  /** Mean power of each band. */
  readonly floor = new Float32Array(BANDS);
  /** Power that the background itself hardly ever reaches. */
  readonly ceiling = new Float32Array(BANDS);
  /** How far the last frame stands out, in deviations of the background's own restlessness. */
  salience = 0;
  /** The same for short sounds only, which ends when the sound does. */
  suddenSalience = 0;
  /** Bands in which the last frame made a lasting sound part of the background. */
  absorbed = 0;

  private readonly mean = new Float32Array(BANDS);
  private readonly variance = new Float32Array(BANDS).fill(1);
  private readonly previous = new Float32Array(BANDS);
  private readonly smooth = new Float32Array(BANDS);
  private readonly lowest = new Float32Array(BANDS).fill(Infinity);
  private readonly lows = new Float32Array(BANDS * MEMORY_BLOCKS).fill(-Infinity);
  private frames = 0;
  private unrest = 0;
  private block = 0;
  private blockFrames = 0;
  private readonly sudden = new Restlessness(0.35);
  private readonly lasting = new Restlessness(0.08);

  /** Forgets what was usual: the sound of the room has just changed on purpose. */
  relearn(): void {
    this.frames = 0;
    this.lows.fill(-Infinity);
    this.lowest.fill(Infinity);
  }

  get learning(): boolean {
    return this.frames < LEARN_FRAMES;
  }

  /** How much the room's own sound varies: the logarithm of its bands' mean variance. */
  get liveliness(): number {
    return Math.log(this.variance.reduce((sum, variance) => sum + variance, 0) / BANDS);
  }

  follow(bands: Float32Array, busy: boolean): void {
    const { mean, variance, previous, smooth, lowest } = this;
    const first = this.frames === 0;
    this.frames += 1;
    // A room that never calms down has become a livelier room.
    this.unrest = this.suddenSalience > CALM ? this.unrest + 1 : 0;
    const learning = this.learning || this.unrest > BLOCK_FRAMES * MEMORY_BLOCKS;
    const pace = Math.max(0.006, 1 / this.frames);
    // What may be a faint sound is learnt slowly, or else a faint snorer would become the background.
    const wary = this.salience > CALM + 1 && !learning;
    let outstanding = 0;
    for (let b = 0; b < BANDS; b++) {
      const power = bands[b]!;
      const level = Math.log(first ? power : (power + previous[b]!) / 2);
      previous[b] = power;
      smooth[b] = first ? power : smooth[b]! + (power - smooth[b]!) * 0.12;
      if (smooth[b]! < lowest[b]!) lowest[b] = smooth[b]!;
      if (first) mean[b] = level;
      const away = level - mean[b]!;
      const deviations = away / Math.sqrt(variance[b]!);
      if (deviations > 0.5) outstanding += Math.min(deviations - 0.5, 8);
      if (!busy || learning || away < 0) {
        // Outliers count as strong deviations and no more, or else faint snores would teach it to expect them.
        const step = deviations < -2.5 ? 0.03 : wary && away > 0 ? pace * 0.1 : pace;
        const counted = learning ? away : Math.min(away, 2 * Math.sqrt(variance[b]!));
        mean[b] = mean[b]! + counted * step;
        if (deviations > -4) {
          variance[b] = clamp(variance[b]! + (counted * counted - variance[b]!) * step, 0.03, LIVELIEST);
        }
        if (learning || this.frames % 8 === 0) this.setFloor(b);
      }
    }
    this.sudden.follow(outstanding, busy && !learning, learning);
    this.lasting.follow(outstanding, busy && !learning, learning);
    this.suddenSalience = this.learning ? 0 : this.sudden.salience;
    this.salience = this.learning ? 0 : Math.max(this.sudden.salience, this.lasting.salience);
    this.blockFrames += 1;
    this.absorbed = this.blockFrames === BLOCK_FRAMES ? this.remember() : 0;
  }

  private setFloor(b: number): void {
    const mean = this.mean[b]!;
    const variance = this.variance[b]!;
    this.floor[b] = Math.exp(mean + variance / 2);
    this.ceiling[b] = Math.exp(mean + 3 * Math.sqrt(variance));
  }

  /** Ends a block of a second: a band that never came down in all the last ones has found a new floor. */
  private remember(): number {
    const { mean, lowest, lows } = this;
    let raised = 0;
    for (let b = 0; b < BANDS; b++) {
      lows[b * MEMORY_BLOCKS + this.block] = Math.log(lowest[b]!);
      lowest[b] = Infinity;
      let low = Infinity;
      for (let i = b * MEMORY_BLOCKS, end = i + MEMORY_BLOCKS; i < end; i++) low = Math.min(low, lows[i]!);
      if (low > mean[b]! + 0.35) {
        mean[b] = low + 0.3;
        this.setFloor(b);
        raised += 1;
      }
    }
    this.block = (this.block + 1) % MEMORY_BLOCKS;
    this.blockFrames = 0;
    return raised;
  }
}

/** Compares a smoothed measure with its own usual ups and downs. */
class Restlessness {
  salience = 0;

  private value = 4;
  private mean = 4;
  private variance = 2;

  constructor(private readonly pace: number) {}

  follow(measure: number, busy: boolean, learning: boolean): void {
    this.value += (measure - this.value) * this.pace;
    const deviation = Math.sqrt(Math.max(this.pace, this.variance));
    const away = this.value - this.mean;
    if (!busy) {
      const counted = learning ? away : Math.min(away, 2.5 * deviation);
      const pace = learning ? 0.02 : away > (CALM + 1) * deviation ? 0.0004 : 0.004;
      this.mean = Math.min(10, this.mean + counted * pace);
      this.variance = Math.min(7, this.variance + (counted * counted - this.variance) * pace);
    }
    this.salience = away / deviation;
  }
}
