import type { Span } from "./periods";
import type { ReviewFormats } from "./useFormat";

const COLUMN_DATES = { week: { weekday: "short" }, year: { month: "short" } } as const;

export function columnLabel(span: Span, start: Date, { formatDate }: Pick<ReviewFormats, "formatDate">): string {
  return span === "month" ? String(start.getDate()) : formatDate(start, COLUMN_DATES[span]);
}
