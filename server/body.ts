import { Refusal } from "./http";

type Check<T> = (value: unknown) => value is T;

/** A field of a request, or a refusal with status 400. */
export function required<T>(value: unknown, check: Check<T>, code = "bad_request"): T {
  if (!check(value)) throw new Refusal(400, code);
  return value;
}

/** Null for a field that was left out; one that is there has to be right. */
export function optional<T>(value: unknown, check: Check<T>, code?: string): T | null {
  return value === undefined || value === null ? null : required(value, check, code);
}

/** What a path names, or a refusal with status 404. */
export function found<T>(thing: T | null | undefined, code = "not_found"): T {
  if (thing === undefined || thing === null) throw new Refusal(404, code);
  return thing;
}

export const isFlag = (value: unknown): value is boolean => typeof value === "boolean";

export function isTextUpTo(most: number): Check<string> {
  return (value): value is string => typeof value === "string" && value.trim() !== "" && [...value].length <= most;
}

export function isWholeIn(least: number, most: number): Check<number> {
  return (value): value is number => typeof value === "number" && Number.isInteger(value) && value >= least && value <= most;
}

export function isAmong<const T>(choices: readonly T[]): Check<T> {
  return (value): value is T => choices.some((choice) => choice === value);
}

export function isListOf<T>(check: Check<T>): Check<T[]> {
  return (value): value is T[] => Array.isArray(value) && value.every(check);
}
