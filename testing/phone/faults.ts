const faults = new Set<string>();

/** Notes what would go wrong on a phone; the running test fails when it ends. */
export function reportFault(text: string): void {
  faults.add(text);
}

export const hasFaults = () => faults.size > 0;

/** Gives the faults so far and forgets them. */
export function takeFaults(): string[] {
  const taken = [...faults];
  faults.clear();
  return taken;
}
