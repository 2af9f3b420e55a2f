import { SoundMemory } from "@/lib/engine/soundMemory";
import { SECOND } from "@/lib/time/durations";
import { bedroom } from "@/scripts/engine/bedroom";

const SECONDS = 30;
/** Where the made-up bedroom has each of them, in seconds. */
const PLACES = { snore: [2.5, 12], cough: [15.5, 3], talk: [20, 4.5] } as const;

let made: Record<string, string> | null = null;

/** One sound for each kind of highlight, as a WAV file in base64. */
export function sampleSounds(): Record<string, string> {
  if (made) return made;
  const sound = bedroom(SECONDS);
  const peak = sound.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
  const memory = new SoundMemory();
  memory.push(sound.map((sample) => (0.8 * sample) / peak));
  const cut = ([start, length]: readonly [number, number]) =>
    Buffer.from(memory.cut((SECONDS - start) * SECOND, length * SECOND) ?? []).toString("base64");
  made = Object.fromEntries(Object.entries(PLACES).map(([kind, place]) => [kind, cut(place)]));
  return made;
}
