/**
 * Teaches the engine to tell sounds apart: npm run train -- FOLDER_OF_CLIPS [WORK_FOLDER]
 * Learns from sounds made by rule and from freely licensed recordings, and from nothing else.
 * Recordings gathered in a work folder are used again. Needs Debian with ffmpeg, flite, espeak-ng and python3-torch.
 * Whoever changes what the engine finds or how it draws a sound has to teach it anew.
 */
import { execFileSync, fork } from "node:child_process";
import { once } from "node:events";
import { appendFileSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { deserialize, serialize } from "node:v8";

import { ROW } from "@/lib/engine/analysis/sound";
import { SOUND_KINDS } from "@/lib/engine/analysis/soundKinds";

import { learnScene } from "./lessons";
import { gatherMaterial, type Material } from "./recordings";
import { seeded } from "./signal";

const WORKERS = 8;
const SCENES_EACH = 700;
/** A picture is handed over in bytes, as so many steps to 1. */
const STEPS = 32;
const WEIGHTS = "lib/engine/analysis/soundKinds.json";

/** Leaves the pictures one after the other in a file, and what they show in another. */
function makeLessons(place: string, worker: number): void {
  const material: Material = deserialize(readFileSync(join(place, "material")));
  const chance = seeded(worker + 1);
  const file = join(place, `lessons-${worker}`);
  const lessons = [];
  writeFileSync(`${file}.bytes`, "");
  for (let scene = 0; scene < SCENES_EACH; scene++) {
    for (const { kind, picture, circumstances } of learnScene(material, chance)) {
      const bytes = new Int8Array(picture.length);
      for (let i = 0; i < bytes.length; i++) bytes[i] = Math.max(-127, Math.min(127, Math.round(picture[i]! * STEPS)));
      appendFileSync(`${file}.bytes`, new Uint8Array(bytes.buffer));
      lessons.push({ kind, rows: picture.length / ROW, circumstances });
    }
  }
  writeFileSync(`${file}.json`, JSON.stringify({ kinds: SOUND_KINDS, columns: ROW, steps: STEPS, lessons }));
}

async function train(clips: string, kept?: string): Promise<void> {
  const place = kept ?? mkdtempSync(join(tmpdir(), "lessons-"));
  mkdirSync(place, { recursive: true });
  const material = join(place, "material");
  if (!existsSync(material)) writeFileSync(material, serialize(gatherMaterial(clips, place, seeded(0))));
  const workers = Array.from({ length: WORKERS }, (_, i) => fork(process.argv[1]!, [clips, place, String(i)]));
  const ends = await Promise.all(workers.map((worker) => once(worker, "exit")));
  if (ends.some(([code]) => code !== 0)) throw new Error("Making lessons failed.");
  // Debian's own Python is the one that finds Debian's packages.
  execFileSync("/usr/bin/python3", ["scripts/engine/fit.py", place, WEIGHTS], { stdio: "inherit" });
  if (!kept) rmSync(place, { recursive: true });
}

const [clips, place, worker] = process.argv.slice(2);
if (!clips) {
  console.error("usage: npm run train -- FOLDER_OF_CLIPS [WORK_FOLDER]");
  process.exit(2);
}
if (place && worker) makeLessons(place, Number(worker));
else void train(clips, place);
