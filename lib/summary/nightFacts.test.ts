import { namedNight } from "@/testing/sampleNights";

import { nightFacts } from "./nightFacts";

const now = new Date("2026-03-10T09:00");

test("a night is summed up by the figures it has, and a short one isn't judged", () => {
  const told = (night: Parameters<typeof nightFacts>[0]) => nightFacts(night).map(({ key, good }) => [key, good]);
  expect(told(namedNight("snoring", now))).toEqual([
    ["latency", true],
    ["efficiency", true],
    ["snore", false],
  ]);
  expect(nightFacts(namedNight("short", now))).toEqual([
    { key: "latency", value: 12, good: null },
    { key: "efficiency", value: null, good: null },
    { key: "quiet", value: 94, good: null },
  ]);
});
