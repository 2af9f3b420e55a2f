import type { RecordingTurn } from "@/lib/engine/ports";

const LOCK = "zevivu.night";
/** A tab that was just closed or reloaded may still be releasing the lock. */
const PATIENCE_MS = 500;

/** The browser gives the lock back by itself when its tab dies. */
export const turn: RecordingTurn = {
  take: (lost) =>
    new Promise((resolve) => {
      let given = false;
      const hold = () => {
        given = true;
        return new Promise<void>((giveBack) => resolve(giveBack));
      };
      // Once given, it only fails when another tab seizes it.
      navigator.locks
        .request(LOCK, { signal: AbortSignal.timeout(PATIENCE_MS) }, hold)
        .catch(() => (given ? lost() : resolve(null)));
    }),
  async isTaken() {
    const signal = AbortSignal.timeout(PATIENCE_MS);
    return navigator.locks.request(LOCK, { mode: "shared", signal }, () => false).catch(() => true);
  },
  seize: () => navigator.locks.request(LOCK, { steal: true }, () => undefined),
};
