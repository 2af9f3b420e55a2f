import type { RecordingTurn } from "@/lib/engine/ports";

const LOCK = "zevivu.night";
/** A tab that was just closed or reloaded may still be releasing the lock. */
const PATIENCE_MS = 500;

const pause = () => new Promise((resolve) => setTimeout(resolve, PATIENCE_MS));

/** Never waits for the lock: a limit for that would also run out while a busy page loads, and the lock is free. */
const tryToTake = (lost: () => void) =>
  new Promise<(() => void) | null>((resolve) => {
    let given = false;
    const hold = (lock: Lock | null) => {
      if (!lock) return resolve(null);
      given = true;
      return new Promise<void>((giveBack) => resolve(giveBack));
    };
    // Once given, it only fails when another tab seizes it.
    navigator.locks.request(LOCK, { ifAvailable: true }, hold).catch(() => (given ? lost() : resolve(null)));
  });

async function isHeld(): Promise<boolean> {
  const { held = [] } = await navigator.locks.query();
  return held.some(({ name }) => name === LOCK);
}

/** The browser gives the lock back by itself when its tab dies. */
export const turn: RecordingTurn = {
  take: async (lost) => (await tryToTake(lost)) ?? pause().then(() => tryToTake(lost)),
  isTaken: async () => (await isHeld()) && pause().then(isHeld),
  seize: () => navigator.locks.request(LOCK, { steal: true }, () => undefined),
};
