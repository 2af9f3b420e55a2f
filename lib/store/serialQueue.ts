/** Runs one piece of work after the other, in order; a failed one never stops those behind it. */
export function createSerialQueue() {
  let last: Promise<unknown> = Promise.resolve();
  return {
    run<T>(work: () => Promise<T>): Promise<T> {
      const result = last.then(work);
      last = result.catch(() => undefined);
      return result;
    },
    /** Everything that was queued until now has ended. */
    async settled(): Promise<void> {
      await last;
    },
  };
}

export type SerialQueue = ReturnType<typeof createSerialQueue>;
