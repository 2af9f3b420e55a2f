/** A placeholder for the number in a translated sentence; no text contains this character. */
export const NUMBER_MARK = "\u2063#\u2063";

/** The sentence before and after the mark; without one, all of it comes before. */
export function aroundNumber(text: string): readonly [before: string, after: string] {
  const at = text.indexOf(NUMBER_MARK);
  return at < 0 ? [text, ""] : [text.slice(0, at), text.slice(at + NUMBER_MARK.length)];
}
