/** Major, minor and patch; whatever follows them doesn't count. */
export function parseAppVersion(text: unknown): [number, number, number] | null {
  const found = typeof text === "string" && /^(\d{1,4})\.(\d{1,4})\.(\d{1,6})/.exec(text.trim());
  return found ? [Number(found[1]), Number(found[2]), Number(found[3])] : null;
}

/** False, too, when either text is no version: a typo must not lock anybody out. */
export function needsUpdate(current: unknown, minimum: unknown): boolean {
  const installed = parseAppVersion(current);
  const lowest = parseAppVersion(minimum);
  if (!installed || !lowest) return false;
  const differing = installed.findIndex((part, index) => part !== lowest[index]);
  return differing >= 0 && Number(installed[differing]) < Number(lowest[differing]);
}
