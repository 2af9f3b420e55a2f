import type { Locale } from "./locale";

/** Stands at both ends of a value until the text is whole. */
const EDGE = "\uE000";

/** A Japanese or Chinese character or mark. */
const WIDE = "[\\u3001-\\u30FF\\u3400-\\u9FFF\\uFF01-\\uFF60]";

/** A text sets its values off with blanks, as Latin names and numbers want them; a Japanese or Chinese value has none. */
const NEEDLESS_BLANK = new RegExp(`(?<=${WIDE}) ${EDGE}(?=${WIDE})|(?<=${WIDE})${EDGE} (?=${WIDE})`, "g");

/** Lines may end almost anywhere, and would part a number from what it counts. */
const NUMBER_AND_UNIT = /(?<![-\d])(\d+) (?=\p{L})/gu;
/** Browsers know where Japanese and Korean words end; Chinese hours, minutes and dates would come apart. */
const INSIDE_CHINESE_UNIT = /(?<=\d)(?=\p{Script=Han})|(?<=\d\u00A0?[分小个個])(?=[钟鐘时時月])/gu;

/** Puts values into a text, as its language writes them. */
export function fillIn(text: string, values: Readonly<Record<string, unknown>>, locale: Locale): string {
  const edge = locale === "en" ? "" : EDGE;
  const filled = text.replace(/\{\{(\w+)\}\}/g, (placeholder, name: string) => {
    const value = values[name];
    return value === undefined || value === null ? placeholder : `${edge}${String(value)}${edge}`;
  });
  if (locale === "en") return filled;
  const joined = filled.replace(NEEDLESS_BLANK, "").replaceAll(EDGE, "").replace(NUMBER_AND_UNIT, "$1\u00A0");
  return locale.startsWith("zh") ? joined.replace(INSIDE_CHINESE_UNIT, "\u2060") : joined;
}
