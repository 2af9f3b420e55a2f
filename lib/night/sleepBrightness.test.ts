import { sleepBrightnessTarget, startSleepBrightness } from "./sleepBrightness";

function display(brightness: number) {
  const levels: (number | "system")[] = [];
  return {
    levels,
    getBrightnessAsync: async () => brightness,
    setBrightnessAsync: async (level: number) => void levels.push(level),
    restoreSystemBrightnessAsync: async () => void levels.push("system"),
  };
}

beforeEach(() => jest.useFakeTimers());

test("darkens to three fifths, but never below a fifth and never brighter", () => {
  expect([1, 0.5, 0.3, 0.2, 0.1, 0].map(sleepBrightnessTarget)).toEqual([0.6, 0.3, 0.2, 0.2, 0.1, 0]);
});

test("eases down and gives the brightness back once", async () => {
  const screen = display(1);
  const stop = startSleepBrightness(screen, "ios", 800);
  await jest.advanceTimersByTimeAsync(2_000);
  expect(screen.levels.map((level) => Number(level).toFixed(2))).toEqual(["0.80", "0.60"]);
  stop();
  stop();
  await jest.advanceTimersByTimeAsync(0);
  expect(screen.levels.slice(2)).toEqual([1]);
});

test("hands a phone with a setting of its own back to it, and leaves a dark display alone", async () => {
  const [phone, dark, left] = [display(1), display(0.2), display(1)];
  const stops = [phone, dark].map((screen) => startSleepBrightness(screen, "android"));
  // Left before the brightness was even known.
  startSleepBrightness(left, "android")();
  await jest.advanceTimersByTimeAsync(400);
  stops.forEach((stop) => stop());
  await jest.advanceTimersByTimeAsync(400);
  expect(phone.levels).toEqual([expect.any(Number), "system"]);
  expect([dark.levels, left.levels]).toEqual([[], []]);
});
