/*
 * Layers two near crickets, nine far ones and a bed of night noise on one ring. `sing` spreads a
 * cricket's chirps around the ring, and `chirp` builds each from short wing strokes. Near and far
 * are kept in separate loops so that each gets its own balance of direct sound and echo in the
 * final mix.
 */
import { convolve, drift, echoes, type Loop, mix, momentsAround, noise, place, shapeBy, silence } from "./loop";
import type { Random } from "./random";

interface Cricket {
  hertz: number;
  /** Wing strokes in one chirp. */
  strokes: number;
  /**
   * Seconds from the start of one stroke to the start of the next.
   */
  strokeGap: number;
  rest: number;
  gain: number;
}

function chirp(random: Random, loop: Loop, at: number, cricket: Cricket): void {
  const hertz = cricket.hertz * random.between(0.996, 1.004);
  const gain = cricket.gain * random.between(0.8, 1.1);
  for (let stroke = 0; stroke < cricket.strokes; stroke++) {
    // The middle strokes are the strongest: with three strokes the factors are about 0.84, 1 and
    // 0.84.
    const strength = gain * (0.55 + 0.45 * Math.sin((Math.PI * (stroke + 0.8)) / (cricket.strokes + 0.6)));
    // The last fifth of each gap stays silent, which keeps the strokes apart.
    const length = cricket.strokeGap * 0.8;
    place(loop, at + stroke * cricket.strokeGap, length, (time) => {
      const swell = Math.sin((Math.PI * time) / length) ** 1.5;
      return strength * swell * Math.sin(2 * Math.PI * (hertz * time - 0.03 * hertz * time * time));
    });
  }
}

export function crickets(random: Random): Loop {
  const seconds = 32;
  const near = silence(seconds);
  const far = silence(seconds);
  const sing = (loop: Loop, cricket: Cricket) => {
    // Counts from chirp to chirp, so the strokes are included; `rest` alone would let long chirps
    // run into each other.
    const gap = () => cricket.strokes * cricket.strokeGap + cricket.rest * random.between(0.8, 1.25);
    const start = random.between(0, seconds);
    for (const moment of momentsAround(seconds, gap)) chirp(random, loop, start + moment, cricket);
  };
  sing(near, { hertz: 3350, strokes: 3, strokeGap: 0.034, rest: 0.62, gain: 0.8 });
  sing(near, { hertz: 3020, strokes: 4, strokeGap: 0.037, rest: 0.78, gain: 0.55 });
  for (let index = 0; index < 9; index++) {
    const strokes = 2 + Math.floor(random.next() * 5);
    const hertz = random.between(2700, 4000);
    sing(far, { hertz, strokes, strokeGap: random.between(0.03, 0.045), rest: random.between(0.4, 1.1), gain: 0.3 });
  }
  const field = echoes(random, 0.9, [
    [200, -30],
    [1000, -6],
    [2500, 0],
    [4000, -4],
    [8000, -24],
    [10000, -40],
  ]);
  const night = noise(random, seconds, [
    [40, -10],
    [120, 0],
    [400, -3],
    [1200, -12],
    [4000, -24],
    [10000, -50],
  ]);
  // The near crickets are 8 dB louder than their echo, the far ones 5 dB softer than theirs.
  return mix(
    [near, -8],
    [convolve(near, field), -16],
    [far, -15],
    [convolve(far, field), -10],
    [shapeBy(night, drift(random, seconds, 0.15, 1.2)), -33],
  );
}
