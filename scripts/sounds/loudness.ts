import { mean } from "@/lib/numbers/averages";

interface Stage {
  b: readonly [number, number, number];
  a: readonly [number, number];
}

/** The two filters that weigh sound as ears do (ITU-R BS.1770), worked out for any sample rate. */
function earWeighting(sampleRate: number): Stage[] {
  const shelf = Math.tan((Math.PI * 1681.974450955533) / sampleRate);
  const shelfQ = 0.7071752369554196;
  const high = 10 ** (3.999843853973347 / 20);
  const band = high ** 0.4996667741545416;
  const shelfNorm = 1 + shelf / shelfQ + shelf * shelf;
  const pass = Math.tan((Math.PI * 38.13547087602444) / sampleRate);
  const passQ = 0.5003270373238773;
  const passNorm = 1 + pass / passQ + pass * pass;
  return [
    {
      b: [
        (high + (band * shelf) / shelfQ + shelf * shelf) / shelfNorm,
        (2 * (shelf * shelf - high)) / shelfNorm,
        (high - (band * shelf) / shelfQ + shelf * shelf) / shelfNorm,
      ],
      a: [(2 * (shelf * shelf - 1)) / shelfNorm, (1 - shelf / shelfQ + shelf * shelf) / shelfNorm],
    },
    { b: [1, -2, 1], a: [(2 * (pass * pass - 1)) / passNorm, (1 - pass / passQ + pass * pass) / passNorm] },
  ];
}

function run({ b, a }: Stage, samples: Float64Array): Float64Array {
  let first = 0;
  let second = 0;
  return samples.map((sample) => {
    const result = b[0] * sample + first;
    first = b[1] * sample - a[0] * result + second;
    second = b[2] * sample - a[1] * result;
    return result;
  });
}

const toLoudness = (power: number) => -0.691 + 10 * Math.log10(power);

/** Integrated loudness in LUFS of one channel whose samples lie between -1 and 1 (EBU R128, with both gates). */
export function loudness(samples: Float64Array, sampleRate: number): number {
  const weighted = earWeighting(sampleRate).reduce((sound, stage) => run(stage, sound), samples);
  const block = Math.round(0.4 * sampleRate);
  const powers: number[] = [];
  for (let start = 0; start + block <= weighted.length; start += block / 4) {
    const part = weighted.subarray(Math.round(start), Math.round(start) + block);
    powers.push(part.reduce((sum, sample) => sum + sample * sample, 0) / block);
  }
  const audible = powers.filter((power) => toLoudness(power) > -70);
  const gate = toLoudness(mean(audible) ?? 0) - 10;
  return toLoudness(mean(audible.filter((power) => toLoudness(power) > gate)) ?? 0);
}
