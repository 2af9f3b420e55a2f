import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { opensByItself } from "./morningScore";

test("home opens the latest day's longest recording, so that one alone is remembered", () => {
  const night = testNight("2026-03-04T07:00");
  const nap = testNight("2026-03-04T09:00", { durationMs: HOUR });
  const before = testNight("2026-03-03T07:00");
  const all = [nap, night, before];
  expect(all.map((one) => opensByItself(one, all))).toEqual([false, true, false]);
  // It has just ended and isn't in the list yet.
  expect(opensByItself(night, [before])).toBe(true);
});
