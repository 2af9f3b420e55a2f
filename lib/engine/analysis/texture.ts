import { Pitch } from "./pitch";
import { FRAME_SIZE, HOP, type Spectrum } from "./spectrum";

/** First bins of the parts of the spectrum in which tones are looked for. */
const REGIONS = [3, 22, 62, 123, 246];
/** A tone stands above so many bins on either side. */
const AROUND = 3;
/** Quarters of a frame are short enough to show a knock, and the flutter of a snore. */
const QUARTERS = 4;
/** Samples in 1 ms. */
const MOMENT = 16;

const PITCH = 0;
const COURSE = PITCH + 4;
const TONES = COURSE + 2 * QUARTERS + 1;
export const TEXTURES = TONES + 2 * (REGIONS.length - 1);

/** What the bands of a frame don't tell: whether it is voiced, knocks or rings. Every number lies near 0 to 1. */
export class Texture {
  readonly values = new Float32Array(TEXTURES);

  private readonly pitch: Pitch;
  private readonly heights = new Float32Array(FRAME_SIZE / 2 + 1);
  private readonly ripples = new Float32Array(FRAME_SIZE / 2 + 1);
  private strength = 0;
  private tone = 0;

  constructor(private readonly spectrum: Spectrum) {
    this.pitch = new Pitch(spectrum);
  }

  /** Of the frame that the spectrum has just measured. */
  measure(samples: Float32Array, floor: Float32Array): void {
    this.followPitch(floor);
    this.followCourse(samples);
    this.followTones();
  }

  /** Nothing is heard in this frame. */
  rest(): void {
    this.values.fill(0);
    this.ripples.fill(0);
    this.strength = 0;
  }

  /** How clear the pitch is, how high, whether it goes on from the frame before, and which way. */
  private followPitch(floor: Float32Array): void {
    const { pitch, values } = this;
    pitch.find(this.spectrum.power, floor);
    const tone = pitch.period ? Math.log2(90 / pitch.period) : 0;
    const step = tone - this.tone;
    const held = Math.min(pitch.strength, this.strength) * Math.max(0, 1 - Math.abs(step) * 4);
    values[PITCH] = 2 * pitch.strength;
    values[PITCH + 1] = 2 * pitch.strength * tone;
    values[PITCH + 2] = 2 * held;
    values[PITCH + 3] = 40 * held * step;
    this.strength = pitch.strength;
    this.tone = tone;
  }

  /** How power spreads over the frame's time, as it is and above the rumble, and how much comes in one moment. */
  private followCourse(samples: Float32Array): void {
    const { values } = this;
    const length = HOP / QUARTERS;
    let whole = 1e-14;
    let bright = 1e-14;
    let most = 1e-15;
    for (let quarter = 0, i = (FRAME_SIZE - HOP) / 2; quarter < QUARTERS; quarter++) {
      let sum = 0;
      let squares = 0;
      let steps = 0;
      for (const end = i + length; i < end;) {
        let moment = 0;
        for (const next = i + MOMENT; i < next; i++) {
          const sample = samples[i]!;
          const step = sample - samples[i - 1]!;
          sum += sample;
          squares += sample * sample;
          moment += step * step;
        }
        steps += moment;
        if (moment > most) most = moment;
      }
      whole += values[COURSE + quarter] = Math.max(0, squares - (sum * sum) / length);
      bright += values[COURSE + QUARTERS + quarter] = steps;
    }
    for (let i = 0; i < 2 * QUARTERS; i++) {
      values[COURSE + i] = Math.log((values[COURSE + i]! * QUARTERS) / (i < QUARTERS ? whole : bright) + 0.1);
    }
    values[COURSE + 2 * QUARTERS] = Math.log((most * HOP) / MOMENT / bright) - 0.7;
  }

  /** How far single bins stand above their neighbours, and whether the same ones did in the frame before. */
  private followTones(): void {
    const { heights, ripples, values } = this;
    const { power } = this.spectrum;
    for (let bin = 0; bin < heights.length; bin++) heights[bin] = Math.sqrt(power[bin]!);
    let around = 0;
    for (let bin = 0; bin <= 2 * AROUND; bin++) around += heights[bin]!;
    for (let region = 0; region < REGIONS.length - 1; region++) {
      let all = 1e-14;
      let now = 1e-15;
      let before = 1e-15;
      let both = 0;
      for (let bin = REGIONS[region]!, end = REGIONS[region + 1]!; bin < end; bin++) {
        const ripple = heights[bin]! - around / (2 * AROUND + 1);
        const last = ripples[bin]!;
        all += power[bin]!;
        now += ripple * ripple;
        before += last * last;
        both += ripple * last;
        ripples[bin] = ripple;
        around += heights[bin + AROUND + 1]! - heights[bin - AROUND]!;
      }
      values[TONES + 2 * region] = (5 * now) / all - 0.7;
      values[TONES + 2 * region + 1] = (1.5 * both) / Math.sqrt(now * before);
    }
  }
}
