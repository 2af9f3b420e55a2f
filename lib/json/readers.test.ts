import * as json from "./readers";

const FAILS = Symbol("fails");
const { string, number } = json;

test.each<[string, json.Reader<unknown>, unknown, unknown]>([
  ["an object keeps its named fields", json.object({ a: number, b: json.optional(string) }), { a: 1, c: 2 }, { a: 1 }],
  ["an object needs its fields", json.object({ a: number }), {}, FAILS],
  ["a list is no object", json.object({}), [], FAILS],
  ["a default serves what is missing", json.optional(number, 7), null, 7],
  ["a default doesn't serve what is wrong", json.optional(number, 7), "1", FAILS],
  ["a fallback serves what is wrong", json.or(number, 7), "1", 7],
  ["a bad row fails a list", json.list(number), [1, null], FAILS],
  ["good rows may be null or zero", json.goodRows(json.nullable(number)), [0, "x", null], [0, null]],
  ["bad keys and values leave a map", json.goodEntries(number, json.matching(/^a/)), { a: 0, ab: "x", b: 1 }, { a: 0 }],
  ["the second of two readers gets its turn", json.either(number, string), "x", "x"],
])("%s", (_what, read, value, result) => {
  if (result === FAILS) expect(() => read(value)).toThrow(json.MalformedJson);
  else expect(read(value)).toStrictEqual(result);
});

test("a fallback serves broken text, and hides no bug of a reader", () => {
  expect([null, "{", "[]"].map((text) => json.parseOr(text, number, 7))).toEqual([7, 7, 7]);
  const buggy = () => {
    throw new TypeError("bug");
  };
  expect(() => json.parseOr("1", buggy, null)).toThrow("bug");
});
