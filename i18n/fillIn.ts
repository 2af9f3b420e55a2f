import type { Locale } from "./locale";

/** Stands at both ends of a value until the text is whole. */
const EDGE = "\uE000";

/** A Japanese or Chinese character. */
const WIDE = "[\\u3005-\\u30FF\\u3400-\\u9FFF]";

/** A text sets its values off with blanks, as Latin names and numbers want them; a Japanese or Chinese value has none. */
const NEEDLESS_BLANK = new RegExp(`(?<=${WIDE}) ${EDGE}(?=${WIDE})|(?<=${WIDE})${EDGE} (?=${WIDE})`, "g");

/** Lines end almost anywhere in these languages, and would part a number from what it counts, or minutes in two. */
const NUMBER_AND_UNIT = /(?<![-\d])(\d+) (?=\p{L})/gu;
const MIDDLE_OF_UNIT = /(?<=\d)(?=小)|(?<=\d\u00A0?[分小])(?=[钟鐘时時])/g;

/** Puts values into a text, as its language writes them. */
export function fillIn(text: string, values: Readonly<Record<string, unknown>>, locale: Locale): string {
  const edge = locale === "en" ? "" : EDGE;
  const filled = text.replace(/\{\{(\w+)\}\}/g, (placeholder, name: string) => {
    const value = values[name];
    return value === undefined || value === null ? placeholder : `${edge}${String(value)}${edge}`;
  });
  if (locale === "en") return filled;
  return filled
    .replace(NEEDLESS_BLANK, "")
    .replaceAll(EDGE, "")
    .replace(NUMBER_AND_UNIT, "$1\u00A0")
    .replace(MIDDLE_OF_UNIT, "\u2060");
}
