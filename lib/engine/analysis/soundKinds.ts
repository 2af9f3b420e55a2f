import { TRAITS } from "./sound";
import learned from "./soundKinds.json";

/** What a sound can be; breath is heard and not reported. */
export const SOUND_KINDS = ["snore", "cough", "talk", "movement", "noise", "breath"] as const;
export type SoundKind = (typeof SOUND_KINDS)[number];

export type LearnedKinds = {
  /** Mean and spread of each trait in the lessons. */
  mean: number[];
  spread: number[];
  /** One row of weights a trait and a last row of offsets, `hidden` numbers in each. */
  hidden: number;
  first: number[];
  /** One row a hidden unit and a last row of offsets, one number a kind in each. */
  second: number[];
};

/** Tells how likely each kind is for a sound with these traits, by a small network taught beforehand. */
export function createKindJudge({ mean, spread, hidden, first, second }: LearnedKinds = learned) {
  const weights = Float32Array.from(first);
  const outputs = Float32Array.from(second);
  const inner = new Float32Array(hidden);
  const kinds = SOUND_KINDS.length;

  return (traits: Float32Array): Float32Array => {
    inner.set(weights.subarray(TRAITS * hidden));
    for (let trait = 0; trait < TRAITS; trait++) {
      const value = (traits[trait]! - mean[trait]!) / spread[trait]!;
      for (let unit = 0; unit < hidden; unit++) inner[unit]! += value * weights[trait * hidden + unit]!;
    }
    const shares = outputs.slice(hidden * kinds);
    for (let unit = 0; unit < hidden; unit++) {
      const value = Math.tanh(inner[unit]!);
      for (let kind = 0; kind < kinds; kind++) shares[kind]! += value * outputs[unit * kinds + kind]!;
    }
    const top = Math.max(...shares);
    let sum = 0;
    for (let kind = 0; kind < kinds; kind++) sum += shares[kind] = Math.exp(shares[kind]! - top);
    return shares.map((share) => share / sum);
  };
}

/** Snoring or not, somebody seems to breathe. */
export function isBreath(shares: Float32Array): boolean {
  return shares[SOUND_KINDS.indexOf("snore")]! + shares[SOUND_KINDS.indexOf("breath")]! > 0.4;
}
