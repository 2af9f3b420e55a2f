import { testBattle, testEntry } from "@/testing/testBattle";

import { battleAction, battleCopy, battleLength, timeLeft } from "./rules";

test.each([
  ["2026-03-09T00:00:00Z", 7],
  ["2026-03-08T23:59:00Z", 6],
  ["2026-03-01T00:00:00Z", 1],
  ["soon", 1],
])("a battle from noon on 2 March until %s has %i nights", (endsAt, nights) => {
  expect(battleLength(testBattle({ endsAt }))).toBe(nights);
});

test("the time left is rounded down to the hour and never negative", () => {
  const now = Date.parse("2026-03-02T12:00:00Z");
  expect(timeLeft("2026-03-03T13:30:00Z", now)).toEqual({ days: 1, hours: 1 });
  expect(timeLeft("2026-03-01T13:30:00Z", now)).toEqual({ days: 0, hours: 0 });
});

test("a missing language falls back to English, and that to a plain title", () => {
  expect(battleCopy(testBattle(), "ko").title).toBe("Cup");
  expect(battleCopy(testBattle({ content: {} }), "ko").title).toBe("Sleep Battle");
});

test.each([
  ["ended", { joined: true, improved: true }, true, "openBox"],
  ["closing", { joined: true }, false, "sleep"],
  ["upcoming", { joined: true }, true, null],
  ["open", { balance: 0 }, false, "awaitSignup"],
  ["open", { balance: 49 }, true, "earn"],
  ["open", { balance: 50 }, true, "join"],
  ["upcoming", null, true, "join"],
  ["closing", {}, true, "closed"],
  ["ended", {}, true, null],
] as const)("%s, entry %j, sign-up open %s: %s", (phase, entry, signupOpen, action) => {
  expect(battleAction(testBattle({ phase }), entry && testEntry(entry), signupOpen)).toBe(action);
});
