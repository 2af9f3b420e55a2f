import { createNetwork } from "./network";
import learned from "./soundKinds.json";

/** What a sound can be. Breath is heard and not reported; to the room belong raindrops and the app's own sounds. */
export const SOUND_KINDS = ["snore", "cough", "talk", "movement", "noise", "breath", "room"] as const;
export type SoundKind = (typeof SOUND_KINDS)[number];

/** How likely each kind is; together 1. */
export type Shares = Record<SoundKind, number>;

/**
 * Added to the network's scores. It has heard no real cough and hardly any real sheets, so it is too slow to say
 * the one, and too quick to say the other of pages and drawers.
 */
const LEANING: Partial<Shares> = { cough: 0.4, movement: -0.7 };

/** Tells how likely each kind is for a sound, by a small network taught beforehand. */
export function createKindJudge() {
  const network = createNetwork(learned);
  return (picture: Float32Array, circumstances: ArrayLike<number>): Shares => {
    const scores = network(picture, circumstances);
    return sharesOf((kind) => scores[SOUND_KINDS.indexOf(kind)]! + (LEANING[kind] ?? 0));
  };
}

/** From scores that are logarithms of likelihoods. */
export function sharesOf(scoreOf: (kind: SoundKind) => number): Shares {
  const scores = SOUND_KINDS.map(scoreOf);
  const top = Math.max(...scores);
  const sum = scores.reduce((total, score) => total + Math.exp(score - top), 0);
  return Object.fromEntries(SOUND_KINDS.map((kind, i) => [kind, Math.exp(scores[i]! - top) / sum])) as Shares;
}

export const likeliest = (shares: Shares): SoundKind =>
  SOUND_KINDS.reduce((best, kind) => (shares[kind] > shares[best] ? kind : best));

/** Snoring or not, somebody may be breathing. */
export const isBreath = ({ snore, breath }: Shares) => snore + breath > 0.3;
