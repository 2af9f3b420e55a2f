/** Whoever needs the sign-in to last says so here; a question that can't be answered holds nothing up. */
const reasons = new Set<() => Promise<boolean>>();

export function keepSignInWhile(needed: () => Promise<boolean>): void {
  reasons.add(needed);
}

export async function signInIsNeeded(): Promise<boolean> {
  const answers = await Promise.all([...reasons].map((needed) => needed().catch(() => false)));
  return answers.includes(true);
}
