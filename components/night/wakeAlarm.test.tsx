import { act, fireEvent, render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { ThemeProvider } from "@/ui/theme";

import { WakeAlarm } from "./wakeAlarm";

jest.mock("expo-router", () => ({ useIsFocused: () => true }));

test("after a night that skipped an hour, the next one can end in it", async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 29, 4), advanceTimers: true });
  const choose = jest.fn();
  render(
    <ThemeProvider>
      <LanguageProvider>
        <WakeAlarm alarm={new Date(2026, 2, 29, 5, 30)} disabled={false} onChange={choose} />
      </LanguageProvider>
    </ThemeProvider>,
  );
  await act(async () => undefined);
  fireEvent.click(screen.getByRole("button", { name: /^Tap to set time/ }));
  for (let hour = 5; hour > 2; hour -= 1) {
    await act(async () => void fireEvent.keyDown(screen.getByRole("slider", { name: "Hour" }), { key: "ArrowDown" }));
  }
  fireEvent.click(screen.getByRole("button", { name: "Set time" }));
  expect(choose).toHaveBeenCalledWith(new Date(2026, 2, 30, 2, 30));
});
