import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { isLastNight, isPiece, mainNights } from "./mainNights";

test("a day's night is its longest recording, even where that is a short one", () => {
  const recorded = (endedAt: string, hours: number) => testNight(endedAt, { durationMs: hours * HOUR });
  const nights = [
    recorded("2026-03-04T15:00", 0.3),
    recorded("2026-03-03T20:00", 3.5),
    recorded("2026-03-03T07:00", 8),
    recorded("2026-03-03T00:10", 1),
    recorded("2026-03-02T07:00", 2),
    recorded("2026-03-02T03:00", 2),
    { ...recorded("2026-03-01T07:00", 9), endedAt: "?" },
  ];
  expect(mainNights(nights)).toEqual([nights[0], nights[2], nights[4]]);
});

test("only the night that ended today is last night, and a nap beside it never is", () => {
  const night = testNight("2026-03-04T07:00");
  const nap = testNight("2026-03-04T15:00", { durationMs: HOUR });
  const all = [nap, night, testNight("2026-03-03T07:00")];
  const on = (day: string) => all.map((one) => isLastNight(one, all, day));
  expect([on("2026-03-04"), on("2026-03-05")]).toEqual([
    [false, true, false],
    [false, false, false],
  ]);
  expect(all.map((one) => isPiece(one, all))).toEqual([true, true, false]);
});
