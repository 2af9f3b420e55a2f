import { newBadges, parseMoments, streakMoment } from "./moments";

test.each([
  [null, 5, null],
  [5, 7, { kind: "milestone", nights: 7 }],
  [5, 15, { kind: "milestone", nights: 14 }],
  [7, 8, { kind: "best", nights: 8 }],
  [0, 2, null],
  [8, 8, null],
  [8, Number.NaN, null],
])("a high of %p and a streak of %p celebrate %p", (high, streak, moment) => {
  expect(streakMoment(high, streak)).toEqual(moment);
});

test("only badges that a stored list lacks are new", () => {
  expect(newBadges(null, ["first_night"])).toEqual([]);
  expect(newBadges(["first_night"], ["first_night", "consistent_7"])).toEqual(["consistent_7"]);
});

test("a damaged field reads as never stored and leaves the other alone", () => {
  expect(parseMoments('{"streakHigh":2.5,"badges":["a",1]}')).toEqual({ streakHigh: null, badges: ["a"] });
  expect(parseMoments("{")).toEqual({ streakHigh: null, badges: null });
});
