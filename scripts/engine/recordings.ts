import { execFileSync } from "node:child_process";
import { existsSync, mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";

import { SAMPLE_RATE } from "@/lib/engine/types";

import { type Chance, between, oneOf } from "./signal";

/** Only what may be used for anything, or for anything when its author is named. */
const FREE = /^(CC0|CC-BY|MIT)/;

export type Recording = { name: string; label: string; samples: Float32Array };

function decode(path: string): Float32Array {
  const filter = ["-af", "highpass=f=80", "-ac", "1", "-ar", String(SAMPLE_RATE), "-f", "f32le", "-"];
  const bytes = execFileSync("ffmpeg", ["-v", "error", "-i", path, ...filter], { maxBuffer: 1 << 28 });
  return new Float32Array(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.length));
}

/** The freely licensed clips of a folder whose `clips.csv` names file, label and licence of each. */
export function freeRecordings(folder: string): Recording[] {
  const [, ...lines] = readFileSync(join(folder, "clips.csv"), "utf8").trim().split("\n");
  return lines.flatMap((line) => {
    const [name = "", label = "", licence = ""] = line.split(/,(?=(?:[^"]*"[^"]*")*[^"]*$)/).map((cell) =>
      cell.replace(/^"|"$/g, ""),
    );
    const path = join(folder, name);
    return FREE.test(licence) && existsSync(path) ? [{ name, label, samples: decode(path) }] : [];
  });
}

const SUBJECTS = ["the train", "my sister", "nobody", "the old house", "a friend of mine", "the meeting", "your coat"];
const ACTIONS = ["was late again", "said no", "wants to come along", "is still by the window", "went home early"];
const ENDINGS = ["I think", "did you hear that", "never mind", "go back to sleep", "what time is it", "leave me alone"];

/** Speech of several voices, spoken by free speech programs. */
export function spokenSentences(count: number, chance: Chance): Float32Array[] {
  const folder = mkdtempSync(join(tmpdir(), "voices-"));
  const path = join(folder, "said.wav");
  const sentences = Array.from({ length: count }, () => {
    const text = `${oneOf(chance, SUBJECTS)} ${oneOf(chance, ACTIONS)}, ${oneOf(chance, ENDINGS)}`;
    if (chance() < 0.75) {
      const voice = oneOf(chance, ["slt", "rms", "awb", "kal16"]);
      const pace = between(chance, 0.8, 1.25).toFixed(2);
      const tone = Math.round(voice === "slt" ? between(chance, 150, 260) : between(chance, 80, 150));
      const manner = ["--setf", `duration_stretch=${pace}`, "--setf", `int_f0_target_mean=${tone}`];
      execFileSync("flite", ["-voice", voice, ...manner, "-t", text, "-o", path]);
    } else {
      const voice = `en+${oneOf(chance, ["m1", "m3", "m7", "f1", "f2", "f4", "whisper"])}`;
      const pace = String(Math.round(between(chance, 120, 200)));
      execFileSync("espeak-ng", ["-v", voice, "-s", pace, "-p", String(Math.round(chance() * 90)), "-w", path, text]);
    }
    return decode(path);
  });
  rmSync(folder, { recursive: true });
  return sentences;
}
