import { type Loop, place, silence } from "./loop";
import type { Random } from "./random";

/** How a hand-beaten bowl rings: [times the lowest tone, loudness, seconds it lasts]. None is a whole multiple. */
const PARTIALS = [
  [1, 1, 4.4],
  [2.74, 0.62, 3.4],
  [5.12, 0.22, 2.2],
  [8.05, 0.07, 1.2],
  [11.4, 0.02, 0.7],
] as const;

function strike(random: Random, loop: Loop, at: number, hertz: number, gain: number): void {
  for (const [ratio, loudness, lasting] of PARTIALS) {
    // No bowl is quite round, so each tone is really two, and they beat against each other slowly.
    const apart = random.between(0.18, 0.4) * Math.sqrt(ratio);
    const second = random.between(0.45, 0.8);
    const phase = random.between(0, 6);
    const softness = 0.02 / Math.sqrt(ratio);
    place(loop, at, Math.min(lasting * 6.9, 40), (time) => {
      const level = gain * loudness * (1 - Math.exp(-time / softness)) ** 2 * Math.exp(-time / lasting);
      const tone = Math.sin(2 * Math.PI * (hertz * ratio - apart / 2) * time);
      return level * (tone + second * Math.sin(2 * Math.PI * (hertz * ratio + apart / 2) * time + phase));
    });
  }
}

/** The last strike is the softest and has longest to fade, so that the loop wraps in near silence. */
export function bowl(random: Random): Loop {
  const loop = silence(24);
  strike(random, loop, 0, 196, 1);
  strike(random, loop, 7.6, 293.7, 0.45);
  strike(random, loop, 14.4, 146.8, 0.6);
  return loop;
}
