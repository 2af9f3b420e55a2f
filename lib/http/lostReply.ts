import { isRefused } from "@/lib/app/appError";

/**
 * Makes good a lost reply: a change that came to no answer may have happened all the same, and what the server
 * holds then shows it. Fails as the change did when it hasn't happened, or when that can't be learnt either.
 */
export async function orAsHeld<T>(
  change: Promise<T>,
  load: () => Promise<T>,
  happened: (held: T) => boolean,
): Promise<T> {
  try {
    return await change;
  } catch (failure) {
    if (isRefused(failure)) throw failure;
    const held = await load().then(
      (value) => ({ value }),
      () => null,
    );
    if (!held || !happened(held.value)) throw failure;
    return held.value;
  }
}
