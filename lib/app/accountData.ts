/**
 * The one switch that stops all work on a user's data while an account is deleted. Work that began
 * before a freeze stays dead afterwards, so a late reply never brings wiped data back.
 */
let frozen = false;
let generation = 0;
const running = new Set<Promise<unknown>>();
const teardowns = new Set<() => unknown>();
const waiting = new Set<() => void>();

export const ACCOUNT_DATA_DELETED = "account_data_deleted";

export type AssertLive = () => void;

export function accountDataOperation<T>(work: (assertLive: AssertLive) => T | Promise<T>): Promise<T> {
  const started = generation;
  const assertLive = () => {
    if (frozen || generation !== started) throw new Error(ACCOUNT_DATA_DELETED);
  };
  const begin = async () => {
    assertLive();
    return work(assertLive);
  };
  const result = begin();
  running.add(result);
  const settled = () => running.delete(result);
  result.then(settled, settled);
  return result;
}

export function freezeAccountData(): void {
  if (frozen) return;
  frozen = true;
  generation += 1;
}

export function resumeAccountData(): void {
  frozen = false;
  waiting.forEach((resume) => resume());
  waiting.clear();
}

/** For work that arrives while account data is frozen, as at every start, and must not be lost. */
export function accountDataOpen(): Promise<void> {
  return frozen ? new Promise((resolve) => waiting.add(resolve)) : Promise.resolve();
}

export function accountDataBlocked(): boolean {
  return frozen;
}

/** Runs when an account is deleted, before the wipe; returns the unsubscribe function. */
export function registerAccountTeardown(teardown: () => unknown): () => void {
  teardowns.add(teardown);
  return () => {
    teardowns.delete(teardown);
  };
}

export async function drainAccountData(): Promise<void> {
  await Promise.all([...teardowns].map((teardown) => teardown()));
  await Promise.allSettled([...running]);
}
