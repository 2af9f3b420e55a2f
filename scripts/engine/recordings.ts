import { execFileSync } from "node:child_process";
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { basename, join } from "node:path";
import { gunzipSync } from "node:zlib";

import { SAMPLE_RATE } from "@/lib/engine/types";

import { type Chance, between, oneOf } from "./signal";

const USES = [
  "snore",
  "sneeze",
  "grunt",
  "talk",
  "word",
  "sentence",
  "rustle",
  "household",
  "effect",
  "blow",
  "background",
  "soundscape",
] as const;
type Use = (typeof USES)[number];

/** The recordings that lessons are made of, by what they are good for. */
export type Material = Record<Use, Float32Array[]>;
/** What a file is good for, by the first pattern that its name matches. Other files aren't used. */
type Uses = [RegExp, Use | null][];

/** Only what may be used for anything, or for anything when its author is named. */
const FREE = /^(CC0|CC-BY(?!-)|MIT)/;

const CLIPS: Uses = [
  [/^snore/, "snore"],
  [/^talk\/word/, "word"],
  [/^talk/, "talk"],
  [/^quiet-or-fan|^rain-wind\/.*-rain|helicopter|vacuum|running-tap/, "background"],
  [/street|bike/, null],
  // These two sneezes are built like coughs: as noises they would teach that real coughs are noises too.
  [/sneezing-1-(47273|81883)/, null],
  [/sneezing/, "sneeze"],
  [/^household/, "household"],
];
const GAME: Uses = [
  [/Skin.*(Confirm|Decline|Doubt)/, "word"],
  [/Skin.*(Hurt|Laughter|Shock)/, "grunt"],
  [/Movement.*(Rustle|Roll)/, "rustle"],
  [/Skin|Breath|Loop|Mooq|Puka|Monster|Snuff|GroupAttack|Rain|Waterfall|Thunder|Earthquake|Engine|Swing|Windbag/, null],
  [/Hit|Step|DoorClose|Chop|Clang|Click/, "blow"],
  [/\.(wav|ogg)$/, "effect"],
];
const SAMPLES: Uses = [
  [/^(ambi|bass|vinyl|misc_burp)/, null],
  [/^(drum_(tom|bass|heavy|cow|snare)|tabla|perc_(snap|impact))/, "blow"],
  [/^(bd|sn)_/, null],
  [/./, "effect"],
];

function decode(path: string): Float32Array {
  const raw = path.endsWith(".raw") ? ["-f", "s16le", "-ar", "16000"] : [];
  const filter = ["-af", "highpass=f=80", "-ac", "1", "-ar", String(SAMPLE_RATE), "-f", "f32le", "-"];
  const bytes = execFileSync("ffmpeg", ["-v", "error", ...raw, "-i", path, ...filter], { maxBuffer: 1 << 28 });
  return new Float32Array(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.length));
}

const filesIn = (folder: string) => readdirSync(folder, { recursive: true, encoding: "utf8" }).sort();

/** The freely licensed clips of a folder whose `clips.csv` names file, label and licence of each. */
function freeClips(folder: string): string[] {
  const [, ...lines] = readFileSync(join(folder, "clips.csv"), "utf8").trim().split("\n");
  return lines.flatMap((line) => {
    const cells = line.split(/,(?=(?:[^"]*"[^"]*")*[^"]*$)/);
    const [name = "", , licence = ""] = cells.map((cell) => cell.replace(/"/g, ""));
    return FREE.test(licence) ? [name] : [];
  });
}

/** Unpacks a Debian package without installing it. */
function unpack(name: string, place: string): string {
  const folder = join(place, name);
  mkdirSync(folder);
  execFileSync("apt-get", ["-qq", "download", name], { cwd: folder, stdio: "ignore" });
  execFileSync("dpkg", ["-x", join(folder, readdirSync(folder)[0]!), folder]);
  return join(folder, "usr/share");
}

/** OpenClonk keeps files in groups: a scrambled head with their number, a table of them, and their contents. */
function unpackGroup(group: Buffer, folder: string): void {
  const [head, row] = [204, 316];
  const count = (group[38]! ^ 237) + 256 * (group[37]! ^ 237);
  mkdirSync(folder);
  for (let at = head; at < head + count * row; at += row) {
    const path = join(folder, basename(group.toString("latin1", at, group.indexOf(0, at))));
    const from = head + count * row + group.readInt32LE(at + 276);
    const content = group.subarray(from, from + group.readInt32LE(at + 268));
    if (group.readInt32LE(at + 264)) unpackGroup(content, path);
    else writeFileSync(path, content);
  }
}

const SUBJECTS = ["the train", "my sister", "nobody", "the old house", "a friend of mine", "the meeting", "your coat"];
const ACTIONS = ["was late again", "said no", "wants to come along", "is still by the window", "went home early"];
const ENDINGS = ["I think", "did you hear that", "never mind", "go back to sleep", "what time is it", "leave me alone"];

/** Spoken in one of several voices by a free speech program. */
function spokenSentence(path: string, chance: Chance): Float32Array {
  const text = `${oneOf(chance, SUBJECTS)} ${oneOf(chance, ACTIONS)}, ${oneOf(chance, ENDINGS)}`;
  if (chance() < 0.8) {
    const voice = oneOf(chance, ["slt", "rms", "awb", "kal16"]);
    const pace = between(chance, 0.8, 1.25).toFixed(2);
    const tone = Math.round(voice === "slt" ? between(chance, 150, 260) : between(chance, 80, 150));
    const manner = ["--setf", `duration_stretch=${pace}`, "--setf", `int_f0_target_mean=${tone}`];
    execFileSync("flite", ["-voice", voice, ...manner, "-t", text, "-o", path]);
  } else {
    const voice = `en+${oneOf(chance, ["m1", "m3", "m7", "f1", "f2", "f4"])}`;
    const pace = String(Math.round(between(chance, 120, 200)));
    execFileSync("espeak-ng", ["-v", voice, "-s", pace, "-p", String(Math.round(chance() * 90)), "-w", path, text]);
  }
  return decode(path);
}

/** Reads the free clips of a folder, fetches more free sounds into `place`, and adds the app's own. */
export function gatherMaterial(clips: string, place: string, chance: Chance): Material {
  const material = Object.fromEntries(USES.map((use): [Use, Float32Array[]] => [use, []])) as Material;
  for (let n = 0; n < 200; n++) material.sentence.push(spokenSentence(join(place, "said.wav"), chance));
  function take(folder: string, uses: Uses, names = filesIn(folder)): void {
    for (const name of names) {
      const use = uses.find(([pattern]) => pattern.test(name))?.[1];
      if (use) material[use].push(decode(join(folder, name)));
    }
  }

  take(clips, CLIPS, freeClips(clips));
  take("assets/sounds", [[/^(?!alarm).*\.wav$/, "soundscape"]]);
  take(join(unpack("pocketsphinx-testdata", place), "pocketsphinx"), [[/\.(wav|raw)$/, "sentence"]]);

  const packed = readFileSync(join(unpack("openclonk-data", place), "games/openclonk/Sound.ocg"));
  // It is a gzip file but for its first two bytes.
  packed.set([0x1f, 0x8b]);
  unpackGroup(gunzipSync(packed), join(place, "game"));
  take(
    join(place, "game"),
    GAME,
    filesIn(join(place, "game")).filter((name) => /\.(wav|ogg)$/.test(name)),
  );

  const samples = unpack("sonic-pi-samples", place);
  const terms = readFileSync(join(samples, "doc/sonic-pi-samples/copyright"), "utf8");
  const free = terms.matchAll(/^Files: etc\/samples\/(\S+)\n(?:.+\n)*?License: CC0$/gm);
  take(
    join(samples, "sonic-pi/samples"),
    SAMPLES,
    Array.from(free, ([, name]) => name!),
  );
  return material;
}
