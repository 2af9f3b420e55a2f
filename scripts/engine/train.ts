/**
 * Teaches the engine to tell sounds apart: npx tsx scripts/engine/train.ts FOLDER_OF_CLIPS [SCENES]
 * Learns from synthetic sounds, free voices and the freely licensed clips of the folder, and from nothing else.
 * Needs ffmpeg, flite and espeak-ng.
 */
import { fork } from "node:child_process";
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { availableParallelism, tmpdir } from "node:os";
import { join } from "node:path";
import { fileURLToPath } from "node:url";

import { TRAITS } from "@/lib/engine/analysis/sound";
import { type LearnedKinds, SOUND_KINDS, type SoundKind } from "@/lib/engine/analysis/soundKinds";

import { learnScene, type Lesson } from "./lessons";
import { freeRecordings, spokenSentences } from "./recordings";
import { type Chance, seeded } from "./signal";

const HIDDEN = 64;
const ROUNDS = 40;
/** Noise on every trait, in its own spread, keeps the network from learning the lessons by heart. */
const BLUR = 1;
const BATCH = 128;
const KINDS = SOUND_KINDS.length;
/** Added to what the network says for each kind: what could be several things is rather a noise. */
const PRIOR: Record<SoundKind, number> = { snore: 0.2, cough: -0.6, talk: -0.2, movement: -1, noise: 0, breath: -0.2 };
const WEIGHTS = fileURLToPath(new URL("../../lib/engine/analysis/soundKinds.json", import.meta.url));

/** Standard normal numbers. */
const normal = (chance: Chance) => Math.sqrt(-2 * Math.log(1 - chance())) * Math.cos(2 * Math.PI * chance());

function fit(lessons: Lesson[], chance: Chance): LearnedKinds {
  const count = lessons.length;
  const average = (measure: (traits: Float32Array) => number) =>
    lessons.reduce((sum, { traits }) => sum + measure(traits), 0) / count;
  const mean = Array.from({ length: TRAITS }, (_, t) => average((traits) => traits[t]!));
  const spread = mean.map((middle, t) => Math.sqrt(average((traits) => (traits[t]! - middle) ** 2)) + 0.001);
  const inputs = lessons.map(({ traits }) => traits.map((value, t) => (value - mean[t]!) / spread[t]!));
  const first = new Float64Array((TRAITS + 1) * HIDDEN).map((_, i) =>
    i < TRAITS * HIDDEN ? normal(chance) / Math.sqrt(TRAITS) : 0,
  );
  const second = new Float64Array((HIDDEN + 1) * KINDS).map((_, i) =>
    i < HIDDEN * KINDS ? normal(chance) / Math.sqrt(HIDDEN) : 0,
  );
  const layers = [first, second].map((weights) => ({
    weights,
    slope: new Float64Array(weights.length),
    drift: new Float64Array(weights.length),
    energy: new Float64Array(weights.length),
  }));
  const [one, two] = layers as [(typeof layers)[0], (typeof layers)[0]];
  const order = lessons.map((_, i) => i);
  const input = new Float64Array(TRAITS);
  const inner = new Float64Array(HIDDEN);
  const output = new Float64Array(KINDS);
  let steps = 0;

  function learn(lesson: number): void {
    for (let t = 0; t < TRAITS; t++) input[t] = inputs[lesson]![t]! + BLUR * normal(chance);
    for (let h = 0; h < HIDDEN; h++) {
      let sum = first[TRAITS * HIDDEN + h]!;
      for (let t = 0; t < TRAITS; t++) sum += input[t]! * first[t * HIDDEN + h]!;
      inner[h] = Math.tanh(sum);
    }
    for (let k = 0; k < KINDS; k++) {
      let sum = second[HIDDEN * KINDS + k]!;
      for (let h = 0; h < HIDDEN; h++) sum += inner[h]! * second[h * KINDS + k]!;
      output[k] = Math.exp(sum);
    }
    const total = output.reduce((sum, share) => sum + share, 0);
    output.forEach((share, k) => {
      output[k] = (share / total - (lessons[lesson]!.kind === k ? 1 : 0)) / BATCH;
    });
    for (let h = 0; h < HIDDEN; h++) {
      let back = 0;
      for (let k = 0; k < KINDS; k++) {
        back += output[k]! * second[h * KINDS + k]!;
        two.slope[h * KINDS + k]! += output[k]! * inner[h]!;
      }
      back *= 1 - inner[h]! ** 2;
      for (let t = 0; t < TRAITS; t++) one.slope[t * HIDDEN + h]! += back * input[t]!;
      one.slope[TRAITS * HIDDEN + h]! += back;
    }
    output.forEach((error, k) => (two.slope[HIDDEN * KINDS + k]! += error));
  }

  function step(pace: number): void {
    steps += 1;
    for (const { weights, slope, drift, energy } of layers) {
      for (let i = 0; i < weights.length; i++) {
        drift[i] = 0.9 * drift[i]! + 0.1 * slope[i]!;
        energy[i] = 0.999 * energy[i]! + 0.001 * slope[i]! ** 2;
        const size = Math.sqrt(energy[i]! / (1 - 0.999 ** steps)) + 1e-8;
        weights[i]! -= pace * (drift[i]! / (1 - 0.9 ** steps) / size + 0.001 * weights[i]!);
      }
      slope.fill(0);
    }
  }

  for (let round = 0; round < ROUNDS; round++) {
    for (let i = count - 1; i > 0; i--) {
      const j = Math.floor(chance() * (i + 1));
      [order[i], order[j]] = [order[j]!, order[i]!];
    }
    const pace = 0.0015 * (1 + Math.cos((Math.PI * round) / ROUNDS)) + 0.00001;
    order.forEach((lesson, i) => {
      learn(lesson);
      if (i % BATCH === BATCH - 1) step(pace);
    });
  }
  const short = (numbers: Iterable<number>) => Array.from(numbers, (number) => Number(number.toPrecision(4)));
  return { mean: short(mean), spread: short(spread), hidden: HIDDEN, first: short(first), second: short(second) };
}

/** Two networks side by side err less than one: the result is their mean. */
function together(one: LearnedKinds, other: LearnedKinds): LearnedKinds {
  const first = Array.from({ length: TRAITS + 1 }, (_, row) =>
    [one, other].flatMap((network) => network.first.slice(row * HIDDEN, (row + 1) * HIDDEN)),
  );
  const inner = HIDDEN * KINDS;
  const half = (weights: number[]) => weights.map((weight) => weight / 2);
  const offsets = SOUND_KINDS.map(
    (kind, i) => (one.second[inner + i]! + other.second[inner + i]!) / 2 + PRIOR[kind],
  );
  const second = [...half(one.second.slice(0, inner)), ...half(other.second.slice(0, inner)), ...offsets];
  return { ...one, hidden: 2 * HIDDEN, first: first.flat(), second };
}

/** One process a core makes lessons; each leaves them in a file of numbers. */
function makeLessons(folder: string, file: string, seed: number, scenes: number): void {
  const chance = seeded(seed);
  const material = { recordings: freeRecordings(folder), sentences: spokenSentences(40, chance) };
  const lessons = Array.from({ length: scenes }, () => learnScene(material, chance)).flat();
  const numbers = Float32Array.from(lessons.flatMap(({ kind, traits }) => [kind, ...traits]));
  writeFileSync(file, new Uint8Array(numbers.buffer));
}

function readLessons(file: string): Lesson[] {
  const numbers = new Float32Array(new Uint8Array(readFileSync(file)).buffer);
  return Array.from({ length: numbers.length / (TRAITS + 1) }, (_, i) => {
    const at = i * (TRAITS + 1);
    return { kind: numbers[at]!, traits: numbers.slice(at + 1, at + 1 + TRAITS) };
  });
}

async function train(folder: string, scenes: number): Promise<void> {
  const workers = Math.max(1, Math.min(3, availableParallelism() - 2));
  const place = mkdtempSync(join(tmpdir(), "lessons-"));
  const files = Array.from({ length: workers }, (_, i) => join(place, `${i}.bin`));
  await Promise.all(
    files.map((file, i) => {
      const share = String(Math.ceil(scenes / workers));
      const worker = fork(fileURLToPath(import.meta.url), [folder, share, file, String(i + 1)]);
      return new Promise<void>((resolve, reject) => {
        worker.on("exit", (code) => (code ? reject(new Error("Making lessons failed.")) : resolve()));
      });
    }),
  );
  const lessons = files.flatMap(readLessons);
  rmSync(place, { recursive: true });
  console.log(`${lessons.length} lessons`);
  writeFileSync(WEIGHTS, `${JSON.stringify(together(fit(lessons, seeded(1)), fit(lessons, seeded(2))))}\n`);
}

const [folder, scenes = "330", file, seed] = process.argv.slice(2);
if (!folder) {
  console.error("usage: npx tsx scripts/engine/train.ts FOLDER_OF_CLIPS [SCENES]");
  process.exit(2);
}
if (file) makeLessons(folder, file, Number(seed), Number(scenes));
else void train(folder, Number(scenes));
