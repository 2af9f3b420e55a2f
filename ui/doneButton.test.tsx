import { act, fireEvent, render, screen } from "@testing-library/react";

import { DoneButton } from "./doneButton";

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const button = () => screen.getByRole("button");
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

test.each([
  ["at once", 0, false, 960],
  ["at once, with a burst", 0, true, 1300],
  ["after a while", 400, false, 820],
  ["after a while, with a burst", 400, true, 1160],
])("an action that succeeds %s is celebrated before onDone runs", async (_, length, burst, celebration) => {
  const onPress = length ? () => new Promise((resolve) => setTimeout(resolve, length)) : undefined;
  const onDone = jest.fn();
  render(<DoneButton label="Save" onPress={onPress} onDone={onDone} burst={burst} />);
  fireEvent.click(button());
  await pass(length);
  await pass(celebration - 20);
  expect(onDone).not.toHaveBeenCalled();
  expect(button().getAttribute("aria-disabled")).toBe("true");
  await pass(20);
  expect(onDone).toHaveBeenCalledTimes(1);
  expect(button().getAttribute("aria-disabled")).not.toBe("true");
});

test.each<[string, () => unknown]>([
  ["throws", () => JSON.parse("{")],
  ["rejects", () => Promise.reject(new Error("offline"))],
  ["comes to false", () => Promise.resolve(false)],
])("an action that %s can be tried again and never counts as done", async (_, onPress) => {
  const action = jest.fn(onPress);
  const onDone = jest.fn();
  render(<DoneButton label="Save" onPress={action} onDone={onDone} />);
  for (const attempt of [1, 2]) {
    fireEvent.click(button());
    await pass(2000);
    expect(action).toHaveBeenCalledTimes(attempt);
  }
  expect(onDone).not.toHaveBeenCalled();
});

test("two presses in one frame run the action once, and leaving the screen cancels onDone", async () => {
  const onPress = jest.fn();
  const onDone = jest.fn();
  const { unmount } = render(<DoneButton label="Save" onPress={onPress} onDone={onDone} />);
  act(() => {
    button().click();
    button().click();
  });
  expect(onPress).toHaveBeenCalledTimes(1);
  await pass(500);
  unmount();
  await pass(2000);
  expect(onDone).not.toHaveBeenCalled();
});
