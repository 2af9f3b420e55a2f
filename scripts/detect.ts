/*
 * Runs the night listener over a folder of WAV files and writes the events of each into a JSON
 * file of the same name. At the end it prints how much faster than real time the listening was.
 */
import { mkdirSync, readdirSync, writeFileSync } from "node:fs";
import { join, parse } from "node:path";

import { createNightListener } from "@/lib/engine/nightListener";

import { readWav } from "./engine/wav";

const [input, output] = process.argv.slice(2);
if (!input || !output) {
  console.error("usage: npm run detect -- FOLDER_OF_WAV_FILES FOLDER_FOR_EVENTS");
  process.exit(2);
}

const files = readdirSync(input)
  .filter((name) => /\.wav$/i.test(name))
  .sort();
if (!files.length) {
  console.error(`No WAV files in ${input}.`);
  process.exit(1);
}

mkdirSync(output, { recursive: true });
let audioMs = 0;
let workMs = 0;
for (const name of files) {
  const samples = readWav(join(input, name));
  const began = performance.now();
  // Each file gets a fresh listener, so nothing heard in one affects the next.
  const listener = createNightListener({ v2: true, background: false });
  // Pieces of 4096 samples, as views without copying; subarray stops at the end, so the last may
  // be shorter.
  for (let at = 0; at < samples.length; at += 4096) listener.push(samples.subarray(at, at + 4096));
  const { events, durationMs } = listener.finish();
  // Reading the file and writing the events stay outside the measured time.
  workMs += performance.now() - began;
  audioMs += durationMs;
  writeFileSync(join(output, `${parse(name).name}.json`), `${JSON.stringify(events, null, 1)}\n`);
}
console.log(
  `${files.length} files, ${(audioMs / 60_000).toFixed(1)} minutes, ${Math.round(audioMs / workMs)} times real time`,
);
