import { SAMPLE_RATE } from "./types";

const ZERO_CROSSINGS = 10;
/** The share of the new rate's band that passes untouched. */
const PASS = 0.92;

/** Brings a stream of samples from a microphone's rate to the detector's. */
export function createResampler(rate: number): (samples: Float32Array) => Float32Array {
  if (rate === SAMPLE_RATE) return (samples) => samples;
  const shared = greatestDivisor(rate, SAMPLE_RATE);
  const step = rate / shared;
  const phases = SAMPLE_RATE / shared;
  const stretch = Math.max(1, rate / SAMPLE_RATE);
  const reach = Math.ceil(ZERO_CROSSINGS * stretch);
  const filters = Array.from({ length: phases }, (_, phase) => lowPass(reach, phase / phases, PASS / stretch));
  let rest = new Float32Array(reach);
  let phase = 0;

  return (samples) => {
    const input = new Float32Array(rest.length + samples.length);
    input.set(rest);
    input.set(samples, rest.length);
    const output = new Float32Array(Math.ceil((input.length * phases) / step));
    let made = 0;
    let at = 0;
    for (; at + 2 * reach <= input.length; made++) {
      const filter = filters[phase]!;
      let sum = 0;
      for (let i = 0; i < filter.length; i++) sum += filter[i]! * input[at + i]!;
      output[made] = sum;
      phase += step;
      at += Math.floor(phase / phases);
      phase %= phases;
    }
    rest = input.slice(at);
    return output.subarray(0, made);
  };
}

function greatestDivisor(a: number, b: number): number {
  return b ? greatestDivisor(b, a % b) : a;
}

/** A windowed sinc that reads the value `offset` samples past the middle of its `2 * reach` inputs. */
function lowPass(reach: number, offset: number, band: number): Float32Array {
  const filter = new Float32Array(2 * reach);
  for (let i = 0; i < filter.length; i++) {
    const x = i - (reach - 1) - offset;
    const sinc = x === 0 ? 1 : Math.sin(Math.PI * band * x) / (Math.PI * band * x);
    filter[i] = sinc * (0.5 + 0.5 * Math.cos((Math.PI * x) / reach));
  }
  const sum = filter.reduce((total, value) => total + value, 0);
  return filter.map((value) => value / sum);
}
