import { drift, type Loop, mix, noise, place, shapeBy, silence } from "./loop";
import type { Random } from "./random";

const SECONDS = 12;

/** Falls by 3 decibels an octave, with the lowest and highest edges rounded off. */
export function pink(random: Random): Loop {
  return noise(random, SECONDS, [
    [20, 0],
    [40, 14],
    [80, 11],
    [1280, -1],
    [5120, -7],
    [8000, -11],
    [10500, -22],
  ]);
}

/** Falls by 6 decibels an octave. */
export function brown(random: Random): Loop {
  return noise(random, SECONDS, [
    [20, -6],
    [40, 1],
    [80, -2],
    [160, -8],
    [10240, -44],
  ]);
}

export function fan(random: Random): Loop {
  const air = noise(random, SECONDS, [
    [30, -12],
    [90, 2],
    [250, 3],
    [700, 0],
    [1500, -6],
    [3000, -13],
    [6000, -23],
    [10000, -40],
  ]);
  // Whole turns a second close the ring. Five blades pass at 18 turns a second; the motor hums at twice the mains.
  const turns = 18;
  const blades = silence(SECONDS);
  const motor = silence(SECONDS);
  const wave = (time: number, hertz: number, phase = 0) => Math.sin(2 * Math.PI * hertz * time + phase);
  place(blades, 0, SECONDS, (time) => {
    const tone = [1, 0.45, 0.22, 0.1].reduce((sum, gain, index) => {
      return sum + gain * wave(time, turns * 5 * (index + 1), index * 1.7);
    }, 0);
    return tone * (1 + 0.12 * wave(time, turns));
  });
  place(motor, 0, SECONDS, (time) => wave(time, 100) + 0.4 * wave(time, 200, 1) + 0.12 * wave(time, 400, 2));
  const chop = silence(SECONDS);
  place(chop, 0, SECONDS, (time) => 1 + 0.1 * wave(time, turns * 5) + 0.05 * wave(time, turns));
  return mix(
    [shapeBy(shapeBy(air, chop), drift(random, SECONDS, 0.5, 0.3)), 0],
    [shapeBy(blades, drift(random, SECONDS, 0.7, 0.8)), -16],
    [motor, -24],
  );
}
