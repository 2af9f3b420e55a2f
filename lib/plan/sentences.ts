/** Chinese and Japanese leave no space after these. */
const FULL_WIDTH_END = /[。！？）」～]$/;

export function joinSentences(parts: readonly string[]): string {
  return parts
    .filter(Boolean)
    .reduce((text, part) => text + (text === "" || FULL_WIDTH_END.test(text) ? "" : " ") + part, "");
}
