import { createSerialQueue } from "@/lib/store/serialQueue";

export const SLEEP_BRIGHTNESS_MS = 25_000;
const SLEEP_BRIGHTNESS_STEP_MS = 400;
const SLEEP_BRIGHTNESS_RATIO = 0.6;
const SLEEP_BRIGHTNESS_FLOOR = 0.2;

/** The brightness of the app's window, from 0 to 1. Every call may fail. */
type BrightnessControl = {
  getBrightnessAsync(): Promise<number>;
  setBrightnessAsync(brightness: number): Promise<void>;
  restoreSystemBrightnessAsync(): Promise<void>;
};

export function sleepBrightnessTarget(brightness: number): number {
  return Math.min(brightness, Math.max(SLEEP_BRIGHTNESS_FLOOR, brightness * SLEEP_BRIGHTNESS_RATIO));
}

/** Darkens the display gently, and gives its brightness back when the returned function is called. */
export function startSleepBrightness(
  control: BrightnessControl,
  platform: string,
  duration = SLEEP_BRIGHTNESS_MS,
): () => void {
  // Serialized, so that a slow call can't land after a later one.
  const queue = createSerialQueue();
  const apply = (change: () => Promise<void>) => void queue.run(change).catch(() => undefined);
  let stopped = false;
  let before: number | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const begin = async () => {
    const from = await control.getBrightnessAsync();
    const target = sleepBrightnessTarget(from);
    if (stopped || !Number.isFinite(from) || target >= from) return;
    before = from;
    const startedAt = Date.now();
    const step = () => {
      const progress = Math.min(1, (Date.now() - startedAt) / duration);
      const eased = (1 - Math.cos(Math.PI * progress)) / 2;
      apply(() => control.setBrightnessAsync(progress < 1 ? from + (target - from) * eased : target));
      if (progress < 1) timer = setTimeout(step, SLEEP_BRIGHTNESS_STEP_MS);
    };
    timer = setTimeout(step, SLEEP_BRIGHTNESS_STEP_MS);
  };
  begin().catch(() => undefined);

  return () => {
    if (stopped) return;
    stopped = true;
    clearTimeout(timer);
    const restored = before;
    if (restored === null) return;
    // Android's own setting may have changed since, by hand or by the light in the room.
    apply(() =>
      platform === "android" ? control.restoreSystemBrightnessAsync() : control.setBrightnessAsync(restored),
    );
  };
}
