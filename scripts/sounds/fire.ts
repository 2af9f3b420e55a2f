/*
 * Mixes a low glow, wavering flames and crackling wood into one ring. The crackle is used twice,
 * once dry and once through a short echo that gives it a hearth. Glow and flames each waver with a
 * drift of their own.
 */
import { convolve, drift, echoes, knock, type Loop, mix, momentsAround, noise, shapeBy, silence } from "./loop";
import type { Random } from "./random";

/** Wood splits in bursts: most gaps are tiny, a few last more than a second. */
function crackling(random: Random, seconds: number): Loop {
  const loop = silence(seconds);
  // A draw of 0.5 gives about 0.023 s and one of 0.99 about 0.96 s; the limit of 1.4 s prevents a
  // long hole.
  const gap = () => Math.min(1.4, 0.012 * (1 - random.next()) ** (-1 / 1.05));
  for (const moment of momentsAround(seconds, gap)) {
    const size = Math.min(4, Math.exp(0.85 * random.normal()));
    const splinters = 1 + Math.floor(random.next() * 3 * Math.sqrt(size));
    for (let splinter = 0; splinter < splinters; splinter++) {
      const at = moment + splinter * random.between(0.001, 0.009);
      // Bigger pieces sound deeper: a size of 4 lowers the pitch by a factor of about 1.4.
      const hertz = random.pitch(900, 4800) / size ** 0.25;
      knock(loop, at, hertz, random.pitch(0.00025, 0.0011), size / (1 + splinter), random.between(0, 6));
    }
    // Only big cracks get this low thump beneath them.
    if (size > 1.8) knock(loop, moment, random.pitch(180, 480), random.between(0.003, 0.007), size * 0.5);
  }
  return loop;
}

export function fire(random: Random): Loop {
  const seconds = 36;
  const glow = noise(random, seconds, [
    [30, -6],
    [60, 0],
    [130, -3],
    [300, -13],
    [800, -28],
    [3000, -48],
    [10000, -75],
  ]);
  const flames = noise(random, seconds, [
    [80, -20],
    [250, 0],
    [700, -3],
    [1800, -10],
    [4000, -18],
    [8000, -30],
    [10000, -45],
  ]);
  const crackle = crackling(random, seconds);
  const hearth = convolve(
    crackle,
    echoes(random, 0.35, [
      [150, -10],
      [500, 0],
      [2000, -6],
      [6000, -22],
      [10000, -40],
    ]),
  );
  return mix(
    [shapeBy(glow, drift(random, seconds, 3.5, 1.8)), -9],
    [shapeBy(flames, drift(random, seconds, 2, 1.6)), -13],
    [crackle, -1],
    [hearth, -9],
  );
}
