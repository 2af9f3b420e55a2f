import { SAMPLE_RATE } from "../types";

/** Samples in one analysed frame: 32 ms. */
export const FRAME_SIZE = 512;
/** From one frame to the next, in time and in samples. */
export const FRAME_MS = 20;
export const HOP = (SAMPLE_RATE * FRAME_MS) / 1000;

const HALF = FRAME_SIZE / 2;

/** Spectra of real frames, without allocating: a complex transform of half the length, then untangled. */
export class Spectrum {
  /** Power of the bins 0 to FRAME_SIZE / 2 of the last measured frame. */
  readonly power = new Float32Array(HALF + 1);
  /** How alike the last compared spectrum's sound is to itself, by lag in samples up to FRAME_SIZE / 2. */
  readonly likeness = new Float32Array(HALF + 1);

  private readonly window = new Float64Array(FRAME_SIZE);
  private readonly real = new Float64Array(HALF);
  private readonly imaginary = new Float64Array(HALF);
  private readonly cosines = new Float64Array(HALF + 1);
  private readonly sines = new Float64Array(HALF + 1);
  private readonly order = new Uint16Array(HALF);

  constructor() {
    for (let i = 0; i < FRAME_SIZE; i++) {
      // Scaled so that a full-scale sine has the power 1 in its bins together.
      this.window[i] = ((0.5 - 0.5 * Math.cos((2 * Math.PI * i) / FRAME_SIZE)) * Math.sqrt(16 / 3)) / FRAME_SIZE;
    }
    for (let k = 0; k <= HALF; k++) {
      this.cosines[k] = Math.cos((2 * Math.PI * k) / FRAME_SIZE);
      this.sines[k] = -Math.sin((2 * Math.PI * k) / FRAME_SIZE);
    }
    for (let i = 0, bits = Math.log2(HALF); i < HALF; i++) {
      let reversed = 0;
      for (let bit = 0; bit < bits; bit++) reversed |= ((i >> bit) & 1) << (bits - 1 - bit);
      this.order[i] = reversed;
    }
  }

  /** Fills `power` from FRAME_SIZE samples. */
  measure(samples: Float32Array): void {
    const { window, real, imaginary, order, cosines, sines, power } = this;
    for (let i = 0; i < HALF; i++) {
      const to = order[i]!;
      real[to] = samples[2 * i]! * window[2 * i]!;
      imaginary[to] = samples[2 * i + 1]! * window[2 * i + 1]!;
    }
    this.transform();
    for (let k = 0; k <= HALF; k++) {
      const a = k % HALF;
      const b = (HALF - k) % HALF;
      const oddReal = (imaginary[a]! + imaginary[b]!) / 2;
      const oddImaginary = (real[b]! - real[a]!) / 2;
      const r = (real[a]! + real[b]!) / 2 + oddReal * cosines[k]! - oddImaginary * sines[k]!;
      const i = (imaginary[a]! - imaginary[b]!) / 2 + oddReal * sines[k]! + oddImaginary * cosines[k]!;
      power[k] = r * r + i * i;
    }
  }

  /** Fills `likeness` from a spectrum of FRAME_SIZE / 2 + 1 bins: a pitch shows as a peak at its period. */
  compare(spectrum: Float32Array): void {
    const { real, imaginary, order, cosines, sines, likeness } = this;
    for (let i = 0; i < HALF; i++) {
      const to = order[i]!;
      real[to] = spectrum[2 * i <= HALF ? 2 * i : FRAME_SIZE - 2 * i]!;
      imaginary[to] = spectrum[2 * i + 1 <= HALF ? 2 * i + 1 : FRAME_SIZE - 2 * i - 1]!;
    }
    this.transform();
    for (let k = 0; k <= HALF; k++) {
      const a = k % HALF;
      const b = (HALF - k) % HALF;
      const odd = ((imaginary[a]! + imaginary[b]!) * cosines[k]! - (real[b]! - real[a]!) * sines[k]!) / 2;
      likeness[k] = (real[a]! + real[b]!) / 2 + odd;
    }
  }

  /** Two steps of the usual transform at a time, which halves the walks through memory. */
  private transform(): void {
    const { real, imaginary, cosines, sines } = this;
    for (let size = 1; size < HALF; size *= 4) {
      const stride = HALF / size / 2;
      for (let k = 0; k < size; k++) {
        const c2 = cosines[k * stride]!;
        const s2 = sines[k * stride]!;
        const c1 = cosines[2 * k * stride]!;
        const s1 = sines[2 * k * stride]!;
        for (let a = k; a < HALF; a += 4 * size) {
          const b = a + size;
          const c = b + size;
          const d = c + size;
          const br = real[b]! * c1 - imaginary[b]! * s1;
          const bi = real[b]! * s1 + imaginary[b]! * c1;
          const dr = real[d]! * c1 - imaginary[d]! * s1;
          const di = real[d]! * s1 + imaginary[d]! * c1;
          const evenR = real[a]! + br;
          const evenI = imaginary[a]! + bi;
          const oddR = real[a]! - br;
          const oddI = imaginary[a]! - bi;
          const highR = real[c]! + dr;
          const highI = imaginary[c]! + di;
          const lowR = real[c]! - dr;
          const lowI = imaginary[c]! - di;
          const cr = highR * c2 - highI * s2;
          const ci = highR * s2 + highI * c2;
          // A quarter turn further on.
          const er = lowR * s2 + lowI * c2;
          const ei = lowI * s2 - lowR * c2;
          real[a] = evenR + cr;
          imaginary[a] = evenI + ci;
          real[c] = evenR - cr;
          imaginary[c] = evenI - ci;
          real[b] = oddR + er;
          imaginary[b] = oddI + ei;
          real[d] = oddR - er;
          imaginary[d] = oddI - ei;
        }
      }
    }
  }
}
