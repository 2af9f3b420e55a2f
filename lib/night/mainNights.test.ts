import { HOUR } from "@/lib/time/durations";
import { testNight } from "@/testing/testNight";

import { mainNights } from "./mainNights";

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
