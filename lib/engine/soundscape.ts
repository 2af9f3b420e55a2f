import type { SoundscapePlan, SoundscapeStatus } from "@/lib/night/types";

import type { Speaker, Voice } from "./ports";

const FADE_OUT_MS = 5 * 60_000;
/** The cross-fade between phases, and from the preview into the first phase. */
const GLIDE_MS = 1_000;
const STOP_SECONDS = 0.5;

type Point = { ms: number; volume: number };
type Playing = { plan: SoundscapePlan; totalMs: number; zero: number; voices: { voice: Voice; line: Point[] }[] };

const minutesMs = (minutes: number) => minutes * 60_000;

/** How loud a sound is at each turn of the plan; between two points the volume moves evenly. */
export function volumeLine({ phases, fadeOut }: SoundscapePlan, uri: string): Point[] {
  const totalMs = phases.reduce((sum, { minutes }) => sum + minutesMs(minutes), 0);
  const fadeMs = totalMs - FADE_OUT_MS;
  const line: Point[] = [];
  let startMs = 0;
  for (const { layers, minutes } of phases) {
    const endMs = startMs + minutesMs(minutes);
    const volume = layers.find((layer) => layer.uri === uri)?.volume ?? 0;
    const firstMs = startMs === 0 ? 0 : Math.min(endMs, startMs + GLIDE_MS);
    for (const ms of [firstMs, Math.min(endMs, Math.max(firstMs, fadeMs)), endMs]) {
      line.push({ ms, volume: fadeOut ? volume * Math.min(1, (totalMs - ms) / FADE_OUT_MS) : volume });
    }
    startMs = endMs;
  }
  return line;
}

export function volumeAt(line: Point[], ms: number): number {
  const next = line.findIndex((point) => point.ms > ms);
  const to = line[next];
  const from = line[next - 1];
  if (!to || !from) return line.at(next === 0 ? 0 : -1)?.volume ?? 0;
  return from.volume + ((to.volume - from.volume) * (ms - from.ms)) / (to.ms - from.ms);
}

/** The sound that plays through the night; `onPlaying` hears when it begins and ends. */
export function createSoundscape(speaker: Speaker, onPlaying: (playing: boolean) => void) {
  let current: Playing | null = null;
  let asked = 0;

  const elapsedMs = ({ zero, totalMs }: Playing) => Math.min(totalMs, Math.round((speaker.now() - zero) * 1000));

  function stop(): void {
    asked += 1;
    const playing = current;
    if (!playing) return;
    current = null;
    const now = speaker.now();
    for (const { voice, line } of playing.voices) {
      voice.volume.cancelScheduledValues(now);
      voice.volume.setValueAtTime(volumeAt(line, elapsedMs(playing)), now);
      voice.volume.linearRampToValueAtTime(0, now + STOP_SECONDS);
      voice.stop(now + STOP_SECONDS);
    }
    onPlaying(false);
  }

  return {
    async start(plan: SoundscapePlan): Promise<void> {
      const askedAt = Date.now();
      const turn = ++asked;
      const uris = [...new Set(plan.phases.flatMap(({ layers }) => layers.map(({ uri }) => uri)))];
      const sounds = await Promise.all(uris.map(async (uri) => ({ uri, sound: await speaker.load(uri) })));
      await speaker.wake();
      // A newer request has replaced this one, which must not report success.
      if (turn !== asked) throw new Error("SOUNDSCAPE_SUPERSEDED");
      stop();
      // The preview went on while the sounds were loaded.
      const offsetMs = plan.offsetMs + Date.now() - askedAt;
      const totalMs = plan.phases.reduce((sum, { minutes }) => sum + minutesMs(minutes), 0);
      if (offsetMs >= totalMs || !sounds.length) return;
      const now = speaker.now();
      const zero = now - offsetMs / 1000;
      const playing: Playing = { plan, totalMs, zero, voices: [] };
      const ended = () => {
        if (current !== playing) return;
        current = null;
        onPlaying(false);
      };
      for (const { uri, sound } of sounds) {
        const line = volumeLine(plan, uri);
        const voice = sound.voice({ loopFrom: 0, ended });
        const risenMs = offsetMs + GLIDE_MS;
        voice.volume.setValueAtTime(0, now);
        voice.volume.linearRampToValueAtTime(volumeAt(line, risenMs), now + GLIDE_MS / 1000);
        for (const { ms, volume } of line) {
          if (ms > risenMs) voice.volume.linearRampToValueAtTime(volume, zero + ms / 1000);
        }
        voice.start(now, (offsetMs / 1000) % sound.seconds);
        voice.stop(zero + totalMs / 1000);
        playing.voices.push({ voice, line });
      }
      current = playing;
      onPlaying(true);
    },
    stop,
    status(): SoundscapeStatus | null {
      if (!current) return null;
      return { tag: current.plan.tag ?? "", elapsedMs: elapsedMs(current), durationMs: current.totalMs };
    },
  };
}
