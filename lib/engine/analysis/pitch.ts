import { BAND_OF_BIN, BAND_WIDTHS, BANDS } from "./bands";
import { FRAME_SIZE, type Spectrum } from "./spectrum";

/** Periods of 62 to 500 Hz, in samples. */
const SHORTEST = 32;
const LONGEST = FRAME_SIZE / 2;
const HIGHEST_BIN = 128;

/** Finds the pitch of a frame in what its spectrum has above the background. */
export class Pitch {
  /** 0 for hiss, near 1 for a sung note. */
  strength = 0;
  /** In samples. */
  period = 0;

  private readonly spectrum = new Float32Array(LONGEST + 1);

  constructor(private readonly transform: Spectrum) {}

  find(power: Float32Array, floor: Float32Array): void {
    const { spectrum, transform } = this;
    for (let bin = 2; bin <= HIGHEST_BIN; bin++) {
      const band = BAND_OF_BIN[bin]!;
      const excess = band < BANDS ? power[bin]! - (2 * floor[band]!) / BAND_WIDTHS[band]! : 0;
      spectrum[bin] = excess > 0 ? Math.sqrt(excess) : 0;
    }
    transform.compare(spectrum);
    const { likeness } = transform;
    const whole = likeness[0]! + 1e-12;
    let lag = SHORTEST;
    // The slope down from lag 0 is no pitch.
    while (lag < LONGEST && likeness[lag]! > likeness[lag + 1]!) lag += 1;
    let best = 0;
    this.period = 0;
    for (; lag < LONGEST; lag++) {
      // Longer periods repeat less often within the frame and look weaker than they are.
      const alike = likeness[lag]! * (1 + lag / FRAME_SIZE);
      if (alike > best) {
        best = alike;
        this.period = lag;
      }
    }
    this.strength = Math.min(1, best / whole);
  }
}
