import { translate } from "./translate";

jest.mock("./tables", () => {
  const words = { back_one: "{{count}} night", back_other: "{{count}} nights" };
  return { resources: { en: words, ja: words } };
});

test.each([
  ["en", 0, "0 nights"],
  ["en", 1, "1 night"],
  ["en", 2, "2 nights"],
  ["ja", 1, "1 nights"],
] as const)("in %s a count of %d reads %s", (lng, count, text) => {
  expect(translate("back", { lng, count })).toBe(text);
});
