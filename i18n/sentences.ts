/** Chinese and Japanese leave no space after these. */
const FULL_WIDTH_END = /[。！？）」～：…]$/;

/** Makes one text of those that aren't empty. */
export function joinSentences(parts: readonly (string | null)[]): string {
  return parts.reduce<string>((text, part) => {
    if (!part) return text;
    return text === "" || FULL_WIDTH_END.test(text) ? text + part : `${text} ${part}`;
  }, "");
}
