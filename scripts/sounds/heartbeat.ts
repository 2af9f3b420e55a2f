import { drift, type Loop, mix, noise, place, shapeBy, silence } from "./loop";
import type { Random } from "./random";

/** A valve that closes: a soft low thud. The octaves above are what a phone's small speaker can play. */
function thud(loop: Loop, at: number, hertz: number, length: number, gain: number): void {
  place(loop, at, length * 8, (time) => {
    const swing = time / length;
    const drop = 2 * Math.PI * hertz * (time - 0.4 * time * time);
    const body = Math.sin(drop) + 0.55 * Math.sin(2 * drop + 0.6) + 0.3 * Math.sin(3 * drop + 1.1) + 0.1 * Math.sin(5 * drop);
    return gain * swing * swing * Math.exp(2 - 2 * swing) * body;
  });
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
  const body = noise(random, seconds, [[30, -10], [70, 0], [160, -4], [400, -16], [1000, -36], [10000, -80]]);
  return mix([heart, 0], [shapeBy(body, drift(random, seconds, 0.25, 1.5)), -24]);
}
