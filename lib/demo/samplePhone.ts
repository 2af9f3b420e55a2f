import { ownedLocalNights } from "@/lib/account/localOwnership";
import type { Session } from "@/lib/account/types";
import { clipFile } from "@/lib/engine/highlightClips";
import { habitsStore } from "@/lib/habits/useHabits";
import { saveNight } from "@/lib/night/nightStore";
import { setSleepLab } from "@/lib/night/sleepLab";
import type { SleepSummary } from "@/lib/night/types";
import { files } from "@/native/sleepEngine/web/files";

import { fetchSamplePhone, fetchSampleSounds } from "./api";

async function fetchClips(token: string, nights: readonly SleepSummary[]): Promise<void> {
  const sounds = await fetchSampleSounds(token);
  for (const { kind, audioClipId } of nights.flatMap(({ events }) => events)) {
    const bytes = Uint8Array.from(atob(sounds[kind] ?? ""), (letter) => letter.charCodeAt(0));
    if (audioClipId) await files.write(clipFile(audioClipId), bytes);
  }
}

/**
 * At a desk a sample account brings its phone along: the latest nights with all that was heard, and the check-ins.
 * What this browser holds of that person already stays.
 */
export async function unpackSamplePhone({ token, user }: Session): Promise<void> {
  const { nights, habits } = await fetchSamplePhone(token);
  if (nights.length === 0) return;
  await ownedLocalNights(user.id, nights);
  for (const night of nights) await saveNight(night);
  await habitsStore.update(user.id, (held) => ({ ...held, days: { ...habits.days, ...held.days } }));
  await setSleepLab({ highlights: true });
  // As if the person came back to the page, which then reads the stored nights again.
  document.dispatchEvent(new Event("visibilitychange"));
  // Nobody waits for the sounds.
  fetchClips(token, nights).catch(() => undefined);
}
