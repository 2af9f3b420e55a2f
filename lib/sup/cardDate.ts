import type { I18n } from "@/i18n/language";

/** How the cards and the history name a day: "Wed, Mar 4". */
export function cardDate(date: Date, { formatDate }: Pick<I18n, "formatDate">, year?: "numeric"): string {
  return formatDate(date, { weekday: "short", month: "short", day: "numeric", year });
}
