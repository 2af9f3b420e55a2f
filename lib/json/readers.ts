import { isDayKey } from "@/lib/time/dayKeys";

/** Gives the typed value that a piece of JSON holds, or throws. Any function of this form is a reader. */
export type Reader<T> = (value: unknown) => T;

export type Read<R> = R extends Reader<infer T> ? T : never;

/** Has no text key of its own, so a screen shows it as any other failed load. */
export class MalformedJson extends Error {
  override name = "MalformedJson";
}

export function malformed(expected: string): never {
  throw new MalformedJson(`Expected ${expected}`);
}

export function isObject(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

export const unknown: Reader<unknown> = (value) => value;

export const string: Reader<string> = (value) => (typeof value === "string" ? value : malformed("a string"));

export const boolean: Reader<boolean> = (value) => (typeof value === "boolean" ? value : malformed("a boolean"));

/** True for `true`, false for anything else. */
export const flag: Reader<boolean> = (value) => value === true;

export const number: Reader<number> = (value) =>
  typeof value === "number" && Number.isFinite(value) ? value : malformed("a finite number");

export const integer = where(number, Number.isInteger);

export const count = where(integer, (value) => value >= 0);

export const nonEmptyString = where(string, (text) => text !== "");

/** A text that `Date.parse` understands; it stays a text. */
export const instant = where(string, (text) => Number.isFinite(Date.parse(text)));

/** A day that the calendar has. */
export const dayKey = guarded(isDayKey);

/** An object whose fields are still unread. */
export const fields: Reader<Record<string, unknown>> = (value) => (isObject(value) ? value : malformed("an object"));

/** The same, and no fields at all for what is no object. */
export const fieldsOf: Reader<Record<string, unknown>> = (value) => (isObject(value) ? value : {});

export function where<T>(read: Reader<T>, holds: (value: T) => boolean): Reader<T> {
  return (value) => {
    const result = read(value);
    return holds(result) ? result : malformed("another value");
  };
}

export function guarded<T>(is: (value: unknown) => value is T): Reader<T> {
  return (value) => (is(value) ? value : malformed("another value"));
}

export function matching(pattern: RegExp): Reader<string> {
  return where(string, (text) => pattern.test(text));
}

/** Written like a day, be it one that no calendar has. */
export const dayForm = matching(/^\d{4}-\d{2}-\d{2}$/);

/** Both ends count. */
export function between(min: number, max: number, read: Reader<number> = number): Reader<number> {
  return where(read, (value) => value >= min && value <= max);
}

export function oneOf<const T extends string | number | boolean>(choices: readonly T[]): Reader<T> {
  return (value) => choices.find((choice) => choice === value) ?? malformed(`one of ${choices.join(", ")}`);
}

export function map<T, U>(read: Reader<T>, change: (value: T) => U): Reader<U> {
  return (value) => change(read(value));
}

/** Null or missing gives null; a wrong value fails. */
export function nullable<T>(read: Reader<T>): Reader<T | null> {
  return (value) => (value === null || value === undefined ? null : read(value));
}

/** Null or missing gives the default, or leaves the field out; a wrong value fails. */
export function optional<T>(read: Reader<T>): Reader<T | undefined>;
export function optional<T>(read: Reader<T>, byDefault: NoInfer<T>): Reader<T>;
export function optional<T>(read: Reader<T>, byDefault?: T): Reader<T | undefined> {
  return (value) => (value === null || value === undefined ? byDefault : read(value));
}

/** May be missing; unlike `optional`, null fails. */
export function omittable<T>(read: Reader<T>): Reader<T | undefined> {
  return (value) => (value === undefined ? undefined : read(value));
}

/** Never fails: whatever is missing or wrong gives the fallback. */
export function or<T>(read: Reader<T>, fallback: NoInfer<T>): Reader<T>;
export function or<T, F extends null | undefined>(read: Reader<T>, fallback: F): Reader<T | F>;
export function or<T>(read: Reader<T>, fallback: T): Reader<T> {
  return (value) => {
    try {
      return read(value);
    } catch (failure) {
      if (failure instanceof MalformedJson) return fallback;
      throw failure;
    }
  };
}

/** The first reader that takes the value. */
export function either<A, B>(first: Reader<A>, second: Reader<B>): Reader<A | B> {
  return (value) => (attempt(first, value) ?? { value: second(value) }).value;
}

function attempt<T>(read: Reader<T>, value: unknown): { value: T } | null {
  return or((given) => ({ value: read(given) }), null)(value);
}

/** One bad row fails the list. */
export function list<T>(read: Reader<T>): Reader<T[]> {
  return (value) => (Array.isArray(value) ? value.map((row) => read(row)) : malformed("a list"));
}

/** A list without its bad rows. */
export function goodRows<T>(read: Reader<T>): Reader<T[]> {
  return (value) =>
    list(unknown)(value).flatMap((row) => {
      const good = attempt(read, row);
      return good ? [good.value] : [];
    });
}

/** The same, and no rows at all for what is no list. */
export function rows<T>(read: Reader<T>): Reader<T[]> {
  return or(goodRows(read), []);
}

/** For a list that must be there: one without rows may come as null, and a missing one was cut short. */
export function nullAsEmpty<T>(read: Reader<T[]>): Reader<T[]> {
  return (value) => (value === null ? [] : read(value));
}

/** An object used as a map; one bad entry fails it. */
export function record<T>(read: Reader<T>, readKey: Reader<string> = string): Reader<Record<string, T>> {
  return (value) => Object.fromEntries(Object.entries(fields(value)).map(([key, own]) => [readKey(key), read(own)]));
}

/** An object used as a map, without its bad entries. */
export function goodEntries<T>(read: Reader<T>, readKey: Reader<string> = string): Reader<Record<string, T>> {
  return (value) =>
    Object.fromEntries(
      Object.entries(fields(value)).flatMap(([key, own]) => {
        const good = attempt(readKey, key) && attempt(read, own);
        return good ? [[key, good.value] as const] : [];
      }),
    );
}

/** A reader for every field, the optional ones too. */
export type Shape<T> = { [Name in keyof Required<T>]: Reader<T[Name]> };

/** The named fields in their order, without those that read as undefined; all others are dropped. */
export function object<S extends Record<string, Reader<unknown>>>(shape: S): Reader<{ [N in keyof S]: Read<S[N]> }>;
export function object<T extends object>(shape: Shape<T>): Reader<T>;
export function object(shape: Record<string, Reader<unknown>>): Reader<object> {
  const readers = Object.entries(shape);
  return (value) => {
    const given = fields(value);
    const entries = readers.map(([name, read]) => [name, read(given[name])] as const);
    return Object.fromEntries(entries.filter(([, own]) => own !== undefined));
  };
}

/** An object that keeps the fields its reader doesn't name, as they came. */
export function withRest<T extends object>(read: Reader<T>): Reader<T> {
  return (value) => ({ ...fields(value), ...read(value) });
}

/** One field of an object, such as the `profile` of `{ profile }`. */
export function field<T>(name: string, read: Reader<T>): Reader<T> {
  return (value) => read(fields(value)[name]);
}

/** Reads JSON text; no text and broken text are malformed, too. */
export function parse<T>(text: string | null | undefined, read: Reader<T>): T {
  let value: unknown;
  try {
    value = JSON.parse(text ?? "");
  } catch {
    malformed("JSON");
  }
  return read(value);
}

/** Reads JSON text; no text, broken text and a wrong value give the fallback. */
export function parseOr<T>(text: string | null | undefined, read: Reader<T>, fallback: NoInfer<T>): T;
export function parseOr<T>(text: string | null | undefined, read: Reader<T>, fallback: null): T | null;
export function parseOr<T>(text: string | null | undefined, read: Reader<T>, fallback: T): T {
  return or(() => parse(text, read), fallback)(text);
}
