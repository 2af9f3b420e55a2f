import { drift, type Loop, mix, momentsAround, noise, place, shapeBy, silence } from "./loop";
import type { Random } from "./random";

/** Adds one wave to the level of one layer of water: it swells up to its crest, breaks, and drains away steadily. */
function swell(level: Loop, crest: number, gain: number, rise: number, fall: number): void {
  const before = rise * 3;
  place(level, crest - before, before + fall * 7, (time) => {
    const since = time - before;
    return gain * Math.exp(since < 0 ? -((since / rise) ** 2) : 1 - Math.sqrt(1 + (since / fall) ** 2));
  });
}

export function ocean(random: Random): Loop {
  const seconds = 50;
  const deep = noise(random, seconds, [
    [30, -12],
    [70, 0],
    [180, -2],
    [400, -9],
    [1000, -24],
    [4000, -50],
    [10000, -80],
  ]);
  const breaking = noise(random, seconds, [
    [60, -24],
    [200, -4],
    [500, 0],
    [1000, -2],
    [2500, -10],
    [5000, -20],
    [10000, -44],
  ]);
  const foam = noise(random, seconds, [
    [200, -40],
    [800, -9],
    [1800, 0],
    [3500, -3],
    [6000, -10],
    [8000, -18],
    [10000, -32],
  ]);
  const swash = { deep: silence(seconds), breaking: silence(seconds), foam: silence(seconds) };
  for (const crest of momentsAround(seconds, () => random.between(6.5, 11.5))) {
    const size = random.between(0.55, 1);
    const pace = random.between(0.85, 1.25);
    swell(swash.deep, crest - 0.6, size, 1.9 * pace, 1.6);
    swell(swash.breaking, crest, size ** 1.5, 0.9 * pace, 1.4 * pace);
    swell(swash.foam, crest + 0.9, size, 1.1, 2.1 * pace);
  }
  const restless = () => drift(random, seconds, 1.2, 1.1);
  const distant = mix([deep, -6], [breaking, 0], [foam, -14]);
  return mix(
    [shapeBy(shapeBy(deep, swash.deep), restless()), -3],
    [shapeBy(shapeBy(breaking, swash.breaking), restless()), 0],
    [shapeBy(shapeBy(foam, swash.foam), restless()), -9],
    [shapeBy(distant, drift(random, seconds, 0.12, 1)), -17],
  );
}
