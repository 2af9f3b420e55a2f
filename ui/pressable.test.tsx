import { fireEvent, render, screen } from "@testing-library/react";

import { Pressable } from "./pressable";

test.each([
  ["button", { selected: true }, "aria-pressed"],
  ["radio", { selected: true }, "aria-checked"],
  ["tab", { selected: true }, "aria-selected"],
  ["checkbox", { checked: true }, "aria-checked"],
] as const)("a screen reader hears the state of a %s", (role, state, attribute) => {
  render(<Pressable accessibilityRole={role} accessibilityState={state} />);
  expect(screen.getByRole(role).getAttribute(attribute)).toBe("true");
});

test("the space bar presses what is no button, too", () => {
  const onPress = jest.fn();
  render(<Pressable accessibilityRole="checkbox" onPress={onPress} />);
  fireEvent.keyDown(screen.getByRole("checkbox"), { key: " " });
  expect(onPress).toHaveBeenCalledTimes(1);
});
