import type { I18n } from "./language";

export const SHORT_DATE = { month: "short", day: "numeric" } as const;

/** "Mar 5"; takes a date, milliseconds or an ISO 8601 text. */
export function shortDate(instant: Date | number | string, { formatDate }: Pick<I18n, "formatDate">): string {
  return formatDate(new Date(instant), SHORT_DATE);
}
