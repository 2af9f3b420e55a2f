import type { TextKey } from "@/i18n/translate";

import type { InsightText } from "./types";

/** Stands where a figure is missing. */
export const NO_FIGURE = "—";

/** A line whose values are `value0`, `value1` in the order given. */
export function line(key: TextKey, ...values: (number | string)[]): InsightText {
  if (values.length === 0) return { key };
  return { key, values: Object.fromEntries(values.map((value, place) => [`value${place}`, value])) };
}
