import type { Listening, Pause } from "./ports";

const PAUSES_MS = [1_000, 2_000, 5_000, 15_000, 30_000, 60_000];

export const pauseByTimer: Pause = (ms, run) => {
  const timer = setTimeout(run, ms);
  return () => clearTimeout(timer);
};

/**
 * Opens the microphone again whenever a call, another app or a pulled plug takes it away; `beforeTry` comes first, and
 * `onTry` hears whether it worked.
 */
export function createSteadyMicrophone(
  listening: Listening,
  beforeTry: () => Promise<void>,
  onTry: (worked: boolean) => void,
  pause: Pause = pauseByTimer,
) {
  let ended = false;
  let waiting: (() => void) | null = null;

  function lost(): void {
    if (ended || waiting) return;
    listening.shut();
    tryAgain(0);
  }

  function tryAgain(failures: number): void {
    waiting = pause(PAUSES_MS[Math.min(failures, PAUSES_MS.length - 1)]!, () => {
      beforeTry()
        .then(() => (ended ? undefined : listening.open(lost)))
        .then(
          () => {
            waiting = null;
            if (ended) listening.shut();
            else onTry(true);
          },
          () => {
            if (ended) return;
            onTry(false);
            tryAgain(failures + 1);
          },
        );
    });
  }

  return {
    open: () => listening.open(lost),
    end(): void {
      ended = true;
      waiting?.();
    },
  };
}
