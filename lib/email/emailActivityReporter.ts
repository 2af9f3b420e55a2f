const SAME_LANGUAGE_MS = 900_000;
const ATTEMPT_GAP_MS = 60_000;

type ReporterOptions<Locale> = {
  send(locale: Locale, signal: AbortSignal): Promise<unknown>;
  onFailure(failure: unknown): void;
  now?(): number;
};

/** Sends at most once a minute, and the same language at most once in a quarter of an hour. */
export function createEmailActivityReporter<Locale extends string>({
  send,
  onFailure,
  now = Date.now,
}: ReporterOptions<Locale>) {
  let last: { at: number; locale: Locale } | null = null;
  let nextAttempt = 0;
  let running: AbortController | null = null;

  return {
    async report(locale: Locale): Promise<void> {
      const time = now();
      const known = last?.locale === locale && time - last.at < SAME_LANGUAGE_MS;
      if (running || known || time < nextAttempt) return;
      const cancel = new AbortController();
      running = cancel;
      nextAttempt = time + ATTEMPT_GAP_MS;
      try {
        await send(locale, cancel.signal);
        if (!cancel.signal.aborted) last = { at: now(), locale };
      } catch (failure) {
        if (!cancel.signal.aborted) onFailure(failure);
      }
      if (running === cancel) running = null;
    },
    cancel(): void {
      running?.abort();
      running = null;
    },
  };
}
