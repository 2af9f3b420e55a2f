import { MalformedJson, type Reader } from "@/lib/json/readers";

import { Refusal } from "./http";

/** A request's body or one of its fields, or a refusal with status 400. */
export function checked<T>(value: unknown, read: Reader<T>, code = "bad_request"): T {
  try {
    return read(value);
  } catch (failure) {
    throw failure instanceof MalformedJson ? new Refusal(400, code, failure.message) : failure;
  }
}

/** What a path names, or a refusal with status 404. */
export function found<T>(thing: T | null | undefined, code = "not_found"): T {
  if (thing === undefined || thing === null) throw new Refusal(404, code);
  return thing;
}
