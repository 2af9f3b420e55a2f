import type { TranslationKey } from "@/i18n/translate";
import * as json from "@/lib/json/readers";
import type { SoundscapePlan } from "@/lib/night/types";
import { clamp } from "@/lib/numbers/clamp";
import { MINUTE } from "@/lib/time/durations";

/** In the order of every list of choices. */
export const SOUND_IDS = [
  "rain",
  "ocean",
  "fan",
  "pink",
  "brown",
  "storm",
  "drizzle",
  "birds",
  "bowl",
  "crickets",
  "fire",
  "heartbeat",
] as const;

export type SoundId = (typeof SOUND_IDS)[number];

export type MixLayer = {
  id: SoundId;
  /** Percent of full loudness. */
  volume: number;
};

/**
 * Which sound plays, how loud and how long. Stored and received mixes may hold several phases and layers; `clampMix`
 * makes one sound, one volume and one length of any of them.
 */
export type Mix = {
  phases: { layers: MixLayer[]; minutes: number }[];
  fadeOut: boolean;
};

export const SOUND_LABELS = {
  rain: "soundRain",
  ocean: "soundOcean",
  fan: "soundFan",
  pink: "soundPink",
  brown: "soundBrown",
  storm: "rcpxSoundStorm",
  drizzle: "rcpxSoundDrizzle",
  birds: "rcpxSoundBirds",
  bowl: "rcpxSoundBowl",
  crickets: "snxSoundCrickets",
  fire: "snxSoundFire",
  heartbeat: "snxSoundHeartbeat",
} as const satisfies Record<SoundId, TranslationKey>;

/** The shortest and the longest mix. */
export const PHASE_MINUTES = [5, 60] as const;
export const VOLUME_STEP = 5;
export const FADE_MINUTES = 5;

const MINUTES_STEP = 5;

/** Stands in wherever a plan, a recipe or a draft has no usable mix. */
export const DEFAULT_MIX: Mix = oneSound("rain", 70, 30, true);

function oneSound(id: SoundId, volume: number, minutes: number, fadeOut: boolean): Mix {
  return { phases: [{ layers: [{ id, volume }], minutes }], fadeOut };
}

export function isSoundId(value: unknown): value is SoundId {
  return (SOUND_IDS as readonly unknown[]).includes(value);
}

const listOf = json.or(json.list(json.unknown), []);
const numberOf = json.or(json.number, 0);

function step(value: number, low: number, high: number, size: number): number {
  return clamp(Math.round(value / size) * size, low, high);
}

/** A sound named twice counts as it is named first; of equally loud ones the first wins. */
function loudestLayer(phase: unknown): MixLayer | null {
  const seen = new Set<SoundId>();
  let loudest: MixLayer | null = null;
  for (const layer of listOf(json.fieldsOf(phase).layers).map(json.fieldsOf)) {
    if (!isSoundId(layer.id) || seen.has(layer.id)) continue;
    seen.add(layer.id);
    const volume = numberOf(layer.volume);
    if (!loudest || volume > loudest.volume) loudest = { id: layer.id, volume };
  }
  return loudest;
}

/** Makes a playable mix of anything: the loudest sound of the first phase that has one, for as long as all phases. */
export function clampMix(value: unknown): Mix {
  const mix = json.fieldsOf(value);
  const phases = listOf(mix.phases);
  const fadeOut = mix.fadeOut !== false;
  for (const phase of phases) {
    const layer = loudestLayer(phase);
    if (!layer) continue;
    const minutes = phases.reduce<number>((sum, one) => sum + numberOf(json.fieldsOf(one).minutes), 0);
    const volume = step(layer.volume, VOLUME_STEP, 100, VOLUME_STEP);
    return oneSound(layer.id, volume, step(minutes, ...PHASE_MINUTES, MINUTES_STEP), fadeOut);
  }
  return oneSound("rain", 70, 30, fadeOut);
}

export function mixLayer(mix: unknown): MixLayer {
  return clampMix(mix).phases[0]!.layers[0]!;
}

export type MixPatch = { id?: unknown; volume?: number | null; minutes?: number | null; fadeOut?: boolean | null };

/** What the patch leaves out stays as it is; a sound that doesn't exist brings back the default one. */
export function editMix(mix: unknown, patch: MixPatch): Mix {
  const { phases, fadeOut } = clampMix(mix);
  const { layers, minutes } = phases[0]!;
  const { id, volume } = layers[0]!;
  const layer = { id: patch.id ?? id, volume: patch.volume ?? volume };
  return clampMix({
    phases: [{ layers: [layer], minutes: patch.minutes ?? minutes }],
    fadeOut: patch.fadeOut ?? fadeOut,
  });
}

/** The form in which screens hand a mix to the player. */
export function playableMix(mix: unknown): { mix: Mix } {
  return { mix: clampMix(mix) };
}

export function soundChoices(): { id: SoundId }[] {
  return SOUND_IDS.map((id) => ({ id }));
}

export function totalMinutes(mix: Mix): number {
  return mix.phases.reduce((sum, { minutes }) => sum + minutes, 0);
}

export function mixSounds(mix: Mix): SoundId[] {
  return SOUND_IDS.filter((id) => mix.phases.some(({ layers }) => layers.some((layer) => layer.id === id)));
}

export type SoundVolumes = Record<SoundId, number>;

/** How loud each sound is, from 0 to 1, this far into a clamped mix; null before and after it. */
export function volumesAt(mix: Mix, elapsedMs: number): SoundVolumes | null {
  const left = totalMinutes(mix) * MINUTE - elapsedMs;
  if (elapsedMs < 0 || left <= 0) return null;
  const fade = mix.fadeOut ? Math.min(1, left / (FADE_MINUTES * MINUTE)) : 1;
  const volumes = Object.fromEntries(SOUND_IDS.map((id) => [id, 0])) as SoundVolumes;
  for (const { id, volume } of mix.phases[0]?.layers ?? []) volumes[id] = Math.min(1, (volume / 100) * fade);
  return volumes;
}

/** The sleep engine does the fading itself: it gets the full volumes and the flag. */
export function soundscapePlan(
  mix: Mix,
  files: Partial<Record<SoundId, string>>,
  offsetMs: number,
  tag?: string,
): SoundscapePlan {
  const phases = mix.phases.map(({ layers, minutes }) => ({
    layers: layers.map(({ id, volume }) => {
      const uri = files[id];
      if (!uri) throw new Error("SOUNDSCAPE_MISSING_LOOP");
      return { uri, volume: clamp(volume / 100, 0, 1) };
    }),
    minutes,
  }));
  const plan = { phases, fadeOut: mix.fadeOut, offsetMs: Math.max(0, Math.round(offsetMs)) };
  return tag ? { ...plan, tag } : plan;
}

const goalMixes = {
  fall_asleep: oneSound("drizzle", 60, 45, true),
  light_sleeper: oneSound("brown", 60, 60, false),
  stress: oneSound("bowl", 50, 30, true),
  night_owl: oneSound("crickets", 50, 45, true),
  screen: oneSound("fire", 55, 30, true),
  weekend: oneSound("birds", 45, 40, true),
};

export type MixGoal = keyof typeof goalMixes;

/** Even noise covers snoring best, and the tired need less of any sound. */
export function mixForGoal(goal: MixGoal, { snore, tired }: { snore?: boolean; tired?: boolean } = {}): Mix {
  const preset = goalMixes[goal];
  const mix = snore ? oneSound("brown", Math.max(55, mixLayer(preset).volume), 60, false) : preset;
  return editMix(mix, { minutes: totalMinutes(mix) - (tired ? MINUTES_STEP : 0) });
}

/** The same for mixes that differ only in how they end: 30:rain70. */
export function mixKey(mix: unknown): string {
  const { phases } = clampMix(mix);
  return phases
    .map(({ layers, minutes }) => `${minutes}:${layers.map(({ id, volume }) => `${id}${volume}`).join("+")}`)
    .join("|");
}

export function describeMix(mix: unknown, translate: (key: (typeof SOUND_LABELS)[SoundId]) => string): string {
  const { id, volume } = mixLayer(mix);
  return `${translate(SOUND_LABELS[id])} ${volume}%`;
}
