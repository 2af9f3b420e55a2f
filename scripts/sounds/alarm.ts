import { place, SAMPLE_RATE, silence } from "./loop";

/** Phones refuse a notification sound of 30 seconds, so the rise ends just before. */
const PHRASES = 10;
const PHRASE_SECONDS = 2.95;

const C5 = 523.25;
const E5 = 659.26;
const G5 = 783.99;
const A5 = 880;
const C6 = 1046.5;
const D6 = 1174.66;

/** Notes of a phrase as [share of the phrase, pitch]. The tune fills up as it rises, so it calls without a shock. */
const CALM = [
  [0, C5],
  [0.25, G5],
] as const;
const AWAKE = [
  [0, C5],
  [0.125, E5],
  [0.25, G5],
  [0.5, A5],
  [0.625, G5],
] as const;
const BRIGHT = [...AWAKE, [0.375, C6], [0.5625, C6], [0.6875, D6], [0.75, C6]] as const;

export function alarm(): Float64Array {
  const sound = silence(PHRASES * PHRASE_SECONDS);
  for (let phrase = 0; phrase < PHRASES; phrase++) {
    const rise = phrase / (PHRASES - 1);
    const notes = phrase < 3 ? CALM : phrase < 6 ? AWAKE : BRIGHT;
    for (const [share, hertz] of notes) {
      const at = (phrase + share) * PHRASE_SECONDS;
      const left = Math.min(2.4, sound.length / SAMPLE_RATE - at);
      place(sound, at, left, (time) => {
        const level = 10 ** (1.35 * (rise - 1)) * (1 - Math.exp(-time / 0.006)) * Math.exp(-time / 0.5);
        const end = Math.min(1, (left - time) / 0.3);
        const bell = [1, 0.28, 0.1 + 0.25 * rise, 0.12 * rise].reduce((sum, gain, index) => {
          return sum + gain * Math.exp(-time * index * 2.2) * Math.sin(2 * Math.PI * hertz * (index + 1) * time);
        }, 0);
        return level * end * bell;
      });
    }
  }
  return sound;
}
