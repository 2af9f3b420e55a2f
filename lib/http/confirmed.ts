import { AppError, isRefused } from "@/lib/app/appError";

/** Finds what a change should have led to in what the server holds now; null when it was not done. */
type LookUp<T> = () => Promise<T | null>;

/** The names of changes whose last try ended without an answer. */
const unanswered = new Set<string>();

/**
 * Makes a change. When its answer is lost, the server's data tells whether it was done after all; when that is lost,
 * too, nobody may say that it wasn't.
 *
 * A change that would be made twice, or be refused the second time, has a name: after a try without an answer, the next
 * one of that name first looks whether the last one went through.
 */
export async function confirmed<T>(change: () => Promise<T>, lookUp: LookUp<T>, name?: string): Promise<T> {
  if (name === undefined) return changeOrFind(change, lookUp);
  const earlier = unanswered.has(name) ? await find(lookUp, isRefused) : null;
  try {
    const result = earlier ?? (await changeOrFind(change, lookUp));
    unanswered.delete(name);
    return result;
  } catch (failure) {
    if (isRefused(failure)) unanswered.delete(name);
    else unanswered.add(name);
    throw failure;
  }
}

/** `tells` picks the failures that say why: a look is refused for the reason for which the change would be. */
const find = <T>(lookUp: LookUp<T>, tells: (failure: unknown) => boolean = () => false) =>
  lookUp().catch((failure: unknown) => Promise.reject(tells(failure) ? failure : new AppError("networkError")));

async function changeOrFind<T>(change: () => Promise<T>, lookUp: LookUp<T>): Promise<T> {
  try {
    return await change();
  } catch (failure) {
    if (isRefused(failure)) throw failure;
    const done = await find(lookUp);
    if (done === null) throw failure;
    return done;
  }
}
