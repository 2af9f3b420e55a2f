import { drift, type Loop, mix, noise, place, shapeBy, silence } from "./loop";
import type { Random } from "./random";

/** [Times the lowest tone, level, length]: a soft drum. The upper tones are what a phone's small speaker can play. */
const TONES = [
  [1, 1, 1],
  [1.73, 0.8, 0.85],
  [2.66, 0.6, 0.65],
  [3.9, 0.42, 0.5],
  [5.3, 0.2, 0.38],
] as const;

/** A valve that closes: a soft low thud. */
function thud(loop: Loop, at: number, hertz: number, length: number, gain: number): void {
  place(loop, at, length * 8, (time) =>
    TONES.reduce((sum, [ratio, level, share], index) => {
      const swing = time / (length * share);
      const swell = swing * swing * Math.exp(2 - 2 * swing);
      return sum + gain * level * swell * Math.sin(2 * Math.PI * hertz * ratio * time + 2.1 * index);
    }, 0),
  );
}

export function heartbeat(random: Random): Loop {
  const seconds = 22;
  const beats = 20;
  const heart = silence(seconds);
  for (let beat = 0; beat < beats; beat++) {
    // The heart beats faster while the breath goes in: five breaths around the ring.
    const breath = Math.sin((2 * Math.PI * 5 * beat) / beats);
    const at = ((beat + 0.05 * breath) * seconds) / beats + random.between(-0.006, 0.006);
    const strength = 1 + 0.08 * breath + 0.04 * random.normal();
    thud(heart, at, random.between(52, 55), 0.04, strength);
    thud(heart, at + 0.31 + 0.01 * breath, random.between(64, 68), 0.03, 0.66 * strength);
  }
  const body = noise(random, seconds, [
    [30, -10],
    [70, 0],
    [160, -4],
    [400, -16],
    [1000, -36],
    [10000, -80],
  ]);
  return mix([heart, 0], [shapeBy(body, drift(random, seconds, 0.25, 1.5)), -24]);
}
