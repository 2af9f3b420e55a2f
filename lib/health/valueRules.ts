import * as json from "@/lib/json/readers";
import { HOUR, MINUTE } from "@/lib/time/durations";

export const ID_LIMIT = 200;
export const NAME_LIMIT = 160;
export const CONTROL_CHARACTERS = /[\x00-\x1f\x7f]/g;

const LONGEST_SPAN_MS = 48 * HOUR;
/** A watch's clock may run a little ahead of the one that checks it. */
const CLOCK_SLACK_MS = 5 * MINUTE;

export type Span = { start: string; end: string };

export function text(limit: number): json.Reader<string> {
  return json.where(
    json.string,
    (value) => value.trim() !== "" && value.length <= limit && value.search(CONTROL_CHARACTERS) < 0,
  );
}

/** An instant that names its zone. */
export const zonedInstant = json.where(json.instant, (value) =>
  /^\d{4}-\d{2}-\d{2}T.*(Z|[+-]\d{2}:\d{2})$/.test(value),
);

/** An object with all of these members and no others. */
export function closed<T extends object>(shape: json.Shape<T>): json.Reader<T> {
  const names = Object.keys(shape);
  const read = json.object<T>(shape);
  const exact = json.where(
    json.fields,
    (given) => Object.keys(given).length === names.length && names.every((name) => given[name] !== undefined),
  );
  return (value) => read(exact(value));
}

export function isPastSpan({ start, end }: Span, now: number): boolean {
  const length = Date.parse(end) - Date.parse(start);
  return length > 0 && length <= LONGEST_SPAN_MS && Date.parse(end) <= now + CLOCK_SLACK_MS;
}

export function allDistinct(values: readonly string[]): boolean {
  return new Set(values).size === values.length;
}
