/** Chinese and Japanese leave no space after these. */
const FULL_WIDTH_END = /[。，、！？）」～：…]$/;

type Part = string | null | undefined;

/** Makes one text of those that aren't empty. */
export function joinSentences(parts: readonly Part[]): string {
  return parts.reduce<string>((text, part) => {
    if (!part) return text;
    return text === "" || FULL_WIDTH_END.test(text) ? text + part : `${text} ${part}`;
  }, "");
}

/** Some lines stand alone without a full stop; before another sentence they need one. */
export const endSentence = (text: string) => text.replace(/[\p{L}\p{N}]$/u, "$&.");

/** For screen readers, which pause after a title only if it ends like a sentence. */
export const spokenSentences = (parts: readonly Part[]) =>
  joinSentences(parts.map((part) => part && endSentence(part)));
