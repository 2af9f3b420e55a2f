import { nightClock, nightDay } from "./nightClock";

const iso = (day: number, hour: number, minute = 0) => new Date(2026, 2, day, hour, minute).toISOString();

test("a night keeps the day and the hours of the clocks where it ended", () => {
  const endedAt = iso(4, 0, 30);
  const here = -new Date(endedAt).getTimezoneOffset();
  const nights = [undefined, here, here - 60].map((utcOffsetMin) => ({ endedAt, utcOffsetMin }));
  expect(nights.map(nightDay)).toEqual(["2026-03-04", "2026-03-04", "2026-03-03"]);
  expect(nights.map((night) => nightClock(night, iso(3, 17)).getHours())).toEqual([17, 17, 16]);
});

// On 29 March 2026 most of Europe loses the hour from 2 to 3.
test("a night at home over a clock change began when the clocks said so", () => {
  const endedAt = iso(29, 7);
  const night = { endedAt, utcOffsetMin: -new Date(endedAt).getTimezoneOffset() };
  expect(nightClock(night, iso(28, 23)).getHours()).toBe(23);
});
