import { act, fireEvent, render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import type { PlanEditor } from "@/lib/plan/usePlanEditor";
import { ThemeProvider } from "@/ui/theme";

import { BedtimePicker } from "./bedtimePicker";

jest.mock("expo-router", () => ({ useIsFocused: () => true }));

test("a bedtime that tonight's clocks skip can be chosen all the same", async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 28, 20), advanceTimers: true });
  const setBedtime = jest.fn();
  const editor = { bedtime: 150, setBedtime } as unknown as PlanEditor;
  render(
    <ThemeProvider>
      <LanguageProvider>
        <BedtimePicker editor={editor} onClose={jest.fn()} />
      </LanguageProvider>
    </ThemeProvider>,
  );
  await act(async () => undefined);
  fireEvent.click(screen.getByRole("button", { name: "Set time" }));
  expect(setBedtime).toHaveBeenCalledWith(150);
});
