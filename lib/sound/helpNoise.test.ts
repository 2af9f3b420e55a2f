import { countdownClock, helpChipDelay, helpNoiseMix, helpNoiseMode, helpNoiseStep } from "./helpNoise";
import { mixKey } from "./mix";
import { SILENCE, type SoundState } from "./soundState";

const KEY = "5:rain70";
const run = { key: KEY, recording: false };
const idle = { recording: false, focused: true, busy: false, savePending: false };
const playing = (leftMs: number, change: Partial<SoundState> = {}): SoundState => ({
  ...SILENCE,
  key: KEY,
  totalMs: 300_000,
  elapsedMs: 300_000 - leftMs,
  playing: true,
  ...change,
});

test.each<[string, ReturnType<typeof helpNoiseStep>, SoundState, SoundState, object?, object?]>([
  ["has played to its end", "start", playing(2_500), SILENCE],
  ["was stopped", "done", playing(2_501), SILENCE],
  ["gave way to another", "done", playing(60_000), playing(60_000, { key: "30:fan40" })],
  ["ended behind another screen", "done", playing(900), SILENCE, { focused: false }],
  ["ended while a night starts", "blocked", playing(900), SILENCE, { busy: true }],
  ["ended while a night waits to be saved", "blocked", playing(900), SILENCE, { savePending: true }],
  ["ended in a night", "done", playing(900), SILENCE, { recording: true }],
  ["was handed over and ended", "done", playing(900, { overnight: true }), SILENCE],
  ["began in a night and ended", "done", playing(900), SILENCE, {}, { recording: true }],
  ["is handed over", "tracking", playing(60_000), playing(59_000, { overnight: true }), { recording: true }],
  ["plays on in the night", null, playing(60_000, { overnight: true }), playing(59_000, { overnight: true })],
  ["never began", null, SILENCE, SILENCE],
  ["is another's", null, playing(900, { key: "30:fan40" }), SILENCE],
])("a help noise that %s: %s", (_, step, previous, current, screen = {}, started = {}) => {
  expect(helpNoiseStep({ ...run, ...started }, previous, current, { ...idle, ...screen })).toBe(step);
  expect(helpNoiseStep(null, previous, current, idle)).toBeNull();
});

test("the help noise is a little of the plan's sound", () => {
  const plan = { phases: [{ layers: [{ id: "fire" as const, volume: 40 }], minutes: 45 }], fadeOut: false };
  expect(mixKey(helpNoiseMix(null, {}).mix)).toBe(KEY);
  expect(mixKey(helpNoiseMix(plan, {}).mix)).toBe("5:fire40");
  expect(mixKey(helpNoiseMix(plan, { id: "bowl", minutes: 15 }).mix)).toBe("15:bowl40");
  expect(helpNoiseMix(plan, {}).mix.fadeOut).toBe(false);
  expect([helpNoiseMode(false, false), helpNoiseMode(true, true), helpNoiseMode(true, false)]).toEqual([
    "preview",
    "overnight",
    "unavailable",
  ]);
});

test("the help chip is due ten minutes into the night", () => {
  const start = "2025-03-04T22:00:00.000Z";
  const at = (minutes: number) => Date.parse(start) + minutes * 60_000;
  expect([0, 4, 10, 60].map((minutes) => helpChipDelay(true, start, at(minutes)) / 60_000)).toEqual([10, 6, 0, 0]);
  expect([helpChipDelay(false, start, at(0)), helpChipDelay(true, "soon", 0), helpChipDelay(true, null, 0)]).toEqual([
    0, 0, 0,
  ]);
});

test("the countdown rounds up and never goes below nothing", () => {
  expect([-5, 0, 1, 59_001, 61_000, 1_800_000].map(countdownClock)).toEqual([
    "0:00",
    "0:00",
    "0:01",
    "1:00",
    "1:01",
    "30:00",
  ]);
});
