import * as json from "@/lib/json/readers";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { getSleepSoundscape, startSleepSoundscape, stopSleepSoundscape } from "@/lib/night/sleepEngine";
import { audioPlayer } from "@/native/audioPlayer";

import { type Mix, mixKey, mixSounds, type SoundId, soundscapePlan } from "./mix";
import { SOUND_SOURCES } from "./soundSources";

// The engine plays one soundscape. Calls are serialized, so that stopping the old one never stops its replacement.
const engine = createSerialQueue();
const files: Partial<Record<SoundId, string>> = {};

async function findFiles(mix: Mix): Promise<void> {
  for (const id of mixSounds(mix)) {
    const file = files[id] ?? (await audioPlayer.addressOf(SOUND_SOURCES[id]));
    if (!file) throw new Error("SOUNDSCAPE_MISSING_LOOP");
    files[id] = file;
  }
}

export function stopOvernight(): void {
  engine.run(stopSleepSoundscape).catch(() => undefined);
}

type Request = {
  mix: Mix;
  label: string | null;
  startedAt: number;
  /** False once something else was asked for. */
  wanted: () => boolean;
};

/** False when something else was asked for meanwhile; fails when the engine can't play it. */
export async function startOvernight({ mix, label, startedAt, wanted }: Request): Promise<boolean> {
  await findFiles(mix);
  return engine.run(async () => {
    if (!wanted()) return false;
    const tag = JSON.stringify({ key: mixKey(mix), label });
    await startSleepSoundscape(soundscapePlan(mix, files, Date.now() - startedAt, tag));
    if (wanted()) return true;
    await stopSleepSoundscape().catch(() => undefined);
    return false;
  });
}

const readName = json.object({ key: json.or(json.string, null), label: json.or(json.string, null) });

/** A sound without a name plays all the same. */
function readTag(tag: string) {
  return json.parseOr(tag, readName, { key: null, label: null });
}

/** What the engine plays already, for instance since before the app was restarted. */
export async function runningSoundscape() {
  const running = await getSleepSoundscape().catch(() => null);
  return running && { ...readTag(running.tag), elapsedMs: running.elapsedMs, totalMs: running.durationMs };
}
