/*
 * Renders each wanted sound and writes it as a WAV file. A loop is made from its own seed, turned
 * to start where it is quiet, brought to a common loudness and then saved. The alarm is no loop,
 * so it is scaled by its peak instead. Both ways end in `save`, which refuses samples above the
 * peak limit before it writes anything.
 */
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";

import { alarm } from "./sounds/alarm";
import { birds } from "./sounds/birds";
import { bowl } from "./sounds/bowl";
import { crickets } from "./sounds/crickets";
import { fire } from "./sounds/fire";
import { heartbeat } from "./sounds/heartbeat";
import { decibels, type Loop, SAMPLE_RATE, startQuietly } from "./sounds/loop";
import { loudness } from "./sounds/loudness";
import { ocean } from "./sounds/ocean";
import { drizzle, rain, storm } from "./sounds/rain";
import { type Random, seeded } from "./sounds/random";
import { brown, fan, pink } from "./sounds/steady";
import { encodeWav } from "./sounds/wav";

const FOLDER = join(__dirname, "../assets/sounds");

/** Loud enough for a phone across the room, with headroom for the peaks of the fire. */
const LOUDNESS = -23;
const PEAK = decibels(-1);

/**
 * The place in this list decides the seed, so a new sound belongs at the end: further up, it would
 * change every sound after it.
 */
const LOOPS: Record<string, (random: Random) => Loop> = {
  rain,
  ocean,
  fan,
  pink,
  brown,
  storm,
  drizzle,
  birds,
  bowl,
  crickets,
  fire,
  heartbeat,
};

const peakOf = (samples: Float64Array) => samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0);

function save(name: string, samples: Float64Array): void {
  const peak = peakOf(samples);
  if (peak > PEAK) throw new Error(`${name} would clip: its peak is ${(20 * Math.log10(peak)).toFixed(1)} dB`);
  const file = encodeWav(samples, SAMPLE_RATE);
  writeFileSync(join(FOLDER, `${name}.wav`), file);
  const facts = [
    `${(samples.length / SAMPLE_RATE).toFixed(1)} s`,
    `${(file.length / 1e6).toFixed(2)} MB`,
    `${loudness(samples, SAMPLE_RATE).toFixed(1)} LUFS`,
    `peak ${(20 * Math.log10(peak)).toFixed(1)} dB`,
  ];
  console.log(name.padEnd(10), facts.join("  "));
}

/** `npm run sounds` makes them all, `npm run sounds -- rain fire` only those. */
function main(wanted: string[]): void {
  mkdirSync(FOLDER, { recursive: true });
  const isWanted = (name: string) => wanted.length === 0 || wanted.includes(name);
  Object.entries(LOOPS).forEach(([name, make], index) => {
    // Skipping in here and not filtering before keeps the index: `fire` gets seed 11 whether it is
    // made alone or with the rest.
    if (!isWanted(name)) return;
    const loop = startQuietly(make(seeded(index + 1)));
    // A loop measured at -30 is raised by 7 dB, a factor of about 2.24.
    const gain = decibels(LOUDNESS - loudness(loop, SAMPLE_RATE));
    save(
      name,
      loop.map((sample) => sample * gain),
    );
  });
  if (isWanted("alarm")) {
    const sound = alarm();
    // The factor 0.999 below keeps rounding from lifting the peak just over `PEAK`, where `save`
    // would throw.
    const gain = PEAK / peakOf(sound);
    save(
      "alarm",
      sound.map((sample) => sample * gain * 0.999),
    );
  }
}

main(process.argv.slice(2));
