import { nextWakeAlarm } from "@/lib/time/clockTime";
import { HOUR } from "@/lib/time/durations";

import { formatElapsed, formatHm, formatNightDate, shiftWakeAlarm } from "./nightTimes";

test.each([
  [59_999, false, "00:59"],
  [HOUR, false, "01:00:00"],
  [-5_000, false, "00:00"],
  [5_000, true, "00:00:05"],
  [100 * HOUR, false, "100:00:00"],
])("elapsed %d ms reads %s, %s", (ms, forceHours, text) => {
  expect(formatElapsed(ms, forceHours)).toBe(text);
});

test("rounds a length to whole minutes before it takes the hours", () => {
  expect(formatHm(29_999)).toMatchObject({ hours: 0, minutes: 0 });
  expect(formatHm(8 * HOUR - 30_000)).toMatchObject({ hours: 8, minutes: 0 });
  expect(formatHm(7 * HOUR + 5 * 60_000, "en").label).toBe("7h 05m");
});

test("names a night whose date can't be read", () => {
  expect(formatNightDate("nonsense")).toBe("Unknown night");
  expect(formatNightDate(new Date(2025, 2, 4).getTime())).toBe("Tue, Mar 4");
});

describe("the wake alarm", () => {
  const at = (day: number, hours: number, minutes: number, month = 5) => new Date(2025, month, day, hours, minutes);

  test("rings at the next such minute, never at the one that has begun", () => {
    expect(nextWakeAlarm(at(1, 7, 30), at(20, 7, 29))).toEqual(at(20, 7, 30));
    expect(nextWakeAlarm(at(1, 7, 30), at(20, 7, 30))).toEqual(at(21, 7, 30));
  });

  test("rings at 02:30 in the night after the one that skipped that hour", () => {
    expect(nextWakeAlarm(at(1, 2, 30), at(30, 22, 0, 2))).toEqual(at(31, 2, 30, 2));
  });

  test("wraps over midnight when it is moved", () => {
    expect(shiftWakeAlarm(at(20, 23, 50), 15, at(20, 22, 0))).toEqual(at(21, 0, 5));
    expect(shiftWakeAlarm(at(21, 0, 5), -15, at(20, 22, 0))).toEqual(at(20, 23, 50));
  });

  test("keeps its clock time through the night in which the clocks change", () => {
    // Wherever the tests run, the clocks change in one of these nights or never.
    for (let day = 1; day <= 365; day += 1) {
      const evening = new Date(2025, 0, day, 23, 0);
      const alarm = nextWakeAlarm(at(1, 7, 30), evening);
      expect([alarm.getDate(), alarm.getHours(), alarm.getMinutes()]).toEqual([
        new Date(2025, 0, day + 1).getDate(),
        7,
        30,
      ]);
    }
  });
});
