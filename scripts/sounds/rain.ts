import {
  convolve,
  drift,
  echoes,
  even,
  knock,
  type Loop,
  mix,
  momentsAround,
  noise,
  place,
  shapeBy,
  silence,
} from "./loop";
import type { Random } from "./random";

interface Drops {
  perSecond: number;
  pitch: readonly [number, number];
  /** Seconds until a drop is loudest: short on stone, longer on leaves. */
  ring: readonly [number, number];
}

function drops(random: Random, seconds: number, { perSecond, pitch, ring }: Drops): Loop {
  const loop = silence(seconds);
  for (let count = perSecond * seconds; count > 0; count--) {
    const gain = Math.exp(0.55 * random.normal());
    knock(loop, random.between(0, seconds), random.pitch(...pitch), random.pitch(...ring), gain, random.between(0, 6));
  }
  return loop;
}

/** A drop that falls into water rings like a tiny bell whose pitch rises as its bubble closes. */
function plops(random: Random, seconds: number, perSecond: number): Loop {
  const loop = silence(seconds);
  for (const moment of momentsAround(seconds, () => (-Math.log(1 - random.next()) + 0.1) / perSecond)) {
    const hertz = random.pitch(500, 1500);
    const fall = random.between(0.008, 0.02);
    const gain = Math.exp(0.5 * random.normal());
    place(loop, moment, fall * 9, (time) => {
      const attack = 1 - Math.exp(-time / 0.0015);
      return gain * attack * Math.exp(-time / fall) * Math.sin(2 * Math.PI * hertz * (time + 5 * time * time));
    });
  }
  return loop;
}

export function rain(random: Random): Loop {
  const seconds = 32;
  const curtain = noise(random, seconds, [
    [40, -14],
    [120, 1],
    [300, 2],
    [1000, 0],
    [2000, -3],
    [4000, -8],
    [6000, -12],
    [8000, -19],
    [10000, -32],
  ]);
  const near = drops(random, seconds, { perSecond: 900, pitch: [900, 5000], ring: [0.0003, 0.001] });
  const leaves = drops(random, seconds, { perSecond: 120, pitch: [300, 1100], ring: [0.001, 0.0025] });
  return shapeBy(mix([curtain, 0], [near, -3.5], [leaves, -6]), drift(random, seconds, 0.25, 0.7));
}

export function drizzle(random: Random): Loop {
  const seconds = 30;
  const air = noise(random, seconds, [
    [40, -16],
    [150, 0],
    [500, 0],
    [1500, -4],
    [4000, -12],
    [8000, -24],
    [10000, -38],
  ]);
  const fine = drops(random, seconds, { perSecond: 220, pitch: [1200, 5000], ring: [0.0003, 0.0009] });
  const leaves = drops(random, seconds, { perSecond: 26, pitch: [350, 1200], ring: [0.0012, 0.003] });
  const breeze = shapeBy(air, drift(random, seconds, 0.2, 0.8));
  return mix([breeze, -9], [fine, -4], [leaves, -2], [plops(random, seconds, 2.2), -8]);
}

/** One roll of distant thunder: many claps along a long bolt, each later and duller than the one before. */
function thunder(random: Random, loop: Loop, rumble: Loop, at: number, length: number): void {
  const claps = Array.from({ length: 16 }, (_, index) => {
    const when = length * 0.75 * (index / 16) ** 1.3 + random.between(0, 0.5);
    const gain = Math.exp(0.5 * random.normal() - (1.6 * when) / length);
    return { when, gain, rise: random.between(0.25, 0.7), fall: random.between(0.5, 1.5) };
  });
  let index = Math.round(random.between(0, rumble.length));
  place(loop, at, length * 1.5, (time) => {
    let level = 0;
    for (const { when, rise, fall, gain } of claps) {
      const since = time - when;
      if (since > 0) level += gain * (1 - Math.exp(-since / rise)) * Math.exp(-since / fall);
    }
    const fadeOut = Math.min(1, (length * 1.5 - time) / 2);
    return level * fadeOut * rumble[index++ % rumble.length]!;
  });
}

export function storm(random: Random): Loop {
  const seconds = 46;
  const downpour = noise(random, seconds, [
    [40, -8],
    [150, 4],
    [400, 3],
    [1000, 0],
    [2000, -4],
    [4000, -10],
    [6000, -15],
    [8000, -22],
    [10000, -36],
  ]);
  const splashes = drops(random, seconds, { perSecond: 700, pitch: [500, 3500], ring: [0.0004, 0.0015] });
  const rumble = noise(random, seconds, [
    [25, -10],
    [50, 0],
    [130, 0],
    [260, -8],
    [500, -22],
    [1200, -50],
    [10000, -90],
  ]);
  const sky = silence(seconds);
  thunder(random, sky, rumble, 8, 8);
  thunder(random, sky, rumble, 27, 6);
  thunder(random, sky, rumble, 36, 9);
  const rolling = convolve(
    sky,
    echoes(random, 3, [
      [30, 0],
      [200, -4],
      [600, -20],
      [10000, -60],
    ]),
  );
  const gusts = drift(random, seconds, 0.16, 1.6);
  const thunderstorm = mix([even(sky), 0], [even(rolling), -3]);
  return mix([shapeBy(mix([downpour, 0], [splashes, -7]), gusts), 0], [thunderstorm, -3]);
}
