import { aroundNumber, NUMBER_MARK } from "./aroundNumber";

test.each([
  [`${NUMBER_MARK} min`, ["", " min"]],
  [`約 ${NUMBER_MARK} 分`, ["約 ", " 分"]],
  ["a few", ["a few", ""]],
])("cuts %j around its number", (text, parts) => {
  expect(aroundNumber(text)).toEqual(parts);
});
