import { SECOND } from "@/lib/time/durations";

const ASK_AGAIN_MS = 5 * SECOND;

/** Whoever needs the sign-in to last says so here; a question that can't be answered holds nothing up. */
const reasons = new Set<() => Promise<boolean>>();

export function keepSignInWhile(needed: () => Promise<boolean>): void {
  reasons.add(needed);
}

export async function signInIsNeeded(): Promise<boolean> {
  const answers = await Promise.all([...reasons].map((needed) => needed().catch(() => false)));
  return answers.includes(true);
}

export async function signInIsFree(): Promise<void> {
  while (await signInIsNeeded()) await new Promise((resolve) => setTimeout(resolve, ASK_AGAIN_MS));
}
