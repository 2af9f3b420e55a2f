import { AppError, isRefused } from "@/lib/app/appError";

/** Finds what a change should have led to in what the server holds now; null when it was not done. */
type LookUp<T> = () => Promise<T | null>;

/**
 * Makes a change. When its answer is lost, the server's data tells whether it was done after all; when that is lost,
 * too, nobody may say that it wasn't.
 */
export async function confirmed<T>(change: () => Promise<T>, lookUp: LookUp<T>): Promise<T> {
  try {
    return await change();
  } catch (failure) {
    if (isRefused(failure)) throw failure;
    const done = await lookUp().catch(() => Promise.reject(new AppError("networkError")));
    if (done === null) throw failure;
    return done;
  }
}

/**
 * Payments that may be made again and again, but never twice for one answer that was lost: the next one of the same
 * name first looks whether the last one went through.
 */
export function createPayments<T>() {
  const unsure = new Map<string, LookUp<T>>();
  return async (name: string, pay: () => Promise<T>, lookUp: LookUp<T>): Promise<T> => {
    const earlier = unsure.get(name);
    const done = (await earlier?.()) ?? null;
    unsure.set(name, earlier ?? lookUp);
    try {
      const result = done ?? (await confirmed(pay, lookUp));
      unsure.delete(name);
      return result;
    } catch (failure) {
      if (isRefused(failure)) unsure.delete(name);
      throw failure;
    }
  };
}
