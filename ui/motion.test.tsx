/*
 * Checks the counting numbers and the choice of a night's scene. Fake timers drive the animation
 * frames, and `follow` samples a count midway and at rest.
 */
import { act, render, screen } from "@testing-library/react";

import { useReducedMotion } from "./animate";
import { CountTo, CountUp, sceneForNight } from "./motion";

jest.mock("./brand", () => ({}));
jest.mock("./animate", () => ({ ...jest.requireActual("./animate"), useReducedMotion: jest.fn(() => false) }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

/**
 * Gives two readings for each value, at 100 ms and at 1000 ms; the second lies past the default
 * duration of 900 ms.
 */
async function follow(Count: typeof CountTo | typeof CountUp, values: readonly (number | null)[]) {
  const { container, rerender } = render(<Count value={null} />);
  const seen: (string | null)[] = [];
  for (const value of values) {
    rerender(<Count value={value} />);
    await pass(100);
    seen.push(container.textContent);
    await pass(900);
    seen.push(container.textContent);
  }
  return seen;
}

test("a count goes on from the number on screen, and from 0 after there was none", async () => {
  // The `null` sets the remembered number back to 0, so 0 shows without counting and the last 80
  // starts from 0, not from 90.
  const [early, first, later, second, none, , zero, , again] = await follow(CountTo, [80, 90, null, 0, 80]);
  expect(Number(early)).toBeLessThan(60);
  expect(first).toBe("80");
  expect(Number(later)).toBeGreaterThan(80);
  expect([second, none, zero]).toEqual(["90", "—", "0"]);
  expect(Number(again)).toBeLessThan(60);
});

test("a number shown at once stays when reduced motion is switched off", async () => {
  jest.mocked(useReducedMotion).mockReturnValue(true);
  const { container, rerender } = render(<CountTo value={80} />);
  expect(container.textContent).toBe("80");
  // The effect runs again, but finds 80 remembered and has nothing to count. This value also holds
  // for the tests below.
  jest.mocked(useReducedMotion).mockReturnValue(false);
  rerender(<CountTo value={80} suffix="%" />);
  await pass(1000);
  expect(container.textContent).toBe("80%");
});

test("a score counts up from 0 each time and reads out as it is", async () => {
  const [, first, , none, later, last] = await follow(CountUp, [80, 0, 89.6]);
  expect([first, none, last]).toEqual(["80", "0", "90"]);
  expect(Number(later)).toBeLessThan(60);
  expect(screen.getByLabelText("89.6")).toBeTruthy();
});

test("a night that was short, unscored or poor is a bad one", () => {
  // 60 is the lowest good score, a missing one counts as 0, and a short night is bad even at 90.
  const scenes = [
    { short: false, score: 60 },
    { short: false, score: 59 },
    { short: false, score: null },
    { short: true, score: 90 },
  ].map(sceneForNight);
  expect(scenes).toEqual(["goodNight", "badNight", "badNight", "badNight"]);
});
