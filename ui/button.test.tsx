import { act, fireEvent, render, screen } from "@testing-library/react";

import { Button } from "./button";
import { ThemeProvider } from "./theme";

test.each([
  ["busy", { loading: true }, "true", "1"],
  ["disabled", { disabled: true }, "false", "0.45"],
])("a %s button takes no presses and says so", async (_, state, busy, opacity) => {
  const onPress = jest.fn();
  await act(async () => {
    render(<Button label="Save" onPress={onPress} {...state} />, { wrapper: ThemeProvider });
  });
  const button = screen.getByRole("button", { name: "Save" });
  fireEvent.click(button);
  expect(onPress).not.toHaveBeenCalled();
  expect(button.getAttribute("aria-disabled")).toBe("true");
  expect(button.getAttribute("aria-busy")).toBe(busy);
  expect(getComputedStyle(button).opacity || "1").toBe(opacity);
});
