import { changeText } from "./signed";

test.each([
  [3.5, "+4"],
  [-1.5, "−2"],
  [0.4, "±0"],
  [-0.4, "±0"],
])("a change of %p reads %s", (value, text) => {
  expect(changeText(value, String, "±")).toBe(text);
});
