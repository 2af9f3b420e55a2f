import type { SleepProfile } from "@/lib/habits/sleepProfile";

import { talkLines } from "./talkLines";

const UNKNOWN: SleepProfile = {
  nights: 1,
  chronotype: null,
  bestWindow: null,
  spread: null,
  sensitivities: [],
};

test("tells only of habits that matter, and else how many nights it still needs", () => {
  const sensitivities: SleepProfile["sensitivities"] = [
    { id: "woke", delta: -9, yes: 3, no: 3 },
    { id: "caffeine", delta: -6, yes: 3, no: 3 },
    { id: "exercise", delta: 5, yes: 3, no: 3 },
    { id: "screen", delta: -2, yes: 3, no: 3 },
  ];
  expect(talkLines({ ...UNKNOWN, sensitivities }, 2, 3)).toEqual([
    { kind: "experiment", night: 2 },
    { kind: "habit", id: "caffeine", delta: -6 },
    { kind: "habit", id: "exercise", delta: 5 },
  ]);
  expect(talkLines(UNKNOWN, null, 3)).toEqual([{ kind: "learning", nights: 2 }]);
  expect(talkLines({ ...UNKNOWN, nights: 5 }, null, 3)).toEqual([{ kind: "learning", nights: 1 }]);
});
