import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";

import { LanguageProvider } from "@/i18n/language";
import type { TopLayerProps } from "@/native/topLayer/types";
import { ThemeProvider } from "@/ui/theme";

import { BreathingSheet } from "./breathingSheet";

jest.mock("@/native/topLayer", () => ({
  TopLayer: ({ onBack, children }: TopLayerProps) => (
    <>
      <button onClick={onBack}>Back</button>
      {children}
    </>
  ),
}));
let mockFocused = true;
jest.mock("expo-router", () => ({ useIsFocused: () => mockFocused }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ active: true }) }));

const pass = (seconds: number) => act(async () => void jest.advanceTimersByTime(seconds * 1_000));

async function openSheet(props: Partial<Parameters<typeof BreathingSheet>[0]> = {}) {
  const onClose = jest.fn();
  render(
    <LanguageProvider>
      <ThemeProvider>
        <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
          <BreathingSheet onClose={onClose} {...props} />
        </SafeAreaInsetsContext>
      </ThemeProvider>
    </LanguageProvider>,
  );
  await pass(0);
  return onClose;
}

beforeEach(() => {
  jest.useFakeTimers();
  mockFocused = true;
});
afterEach(() => jest.useRealTimers());

test("minutes in the background count, and the end of the exercise reports it done", async () => {
  const onClose = await openSheet({ rhythm: { inhale: 4, hold: 0, exhale: 6, minutes: 5 } });
  await pass(30);
  // No timer runs while the phone has put the app to sleep.
  jest.setSystemTime(Date.now() + 4 * 60_000);
  await pass(1);
  expect(screen.queryByText("0:29")).not.toBeNull();
  expect(onClose).not.toHaveBeenCalled();
  await pass(29);
  expect(onClose.mock.calls).toEqual([[true]]);
});

test.each([
  [5, "Breathe · 5min"],
  [9, "Breathing"],
])("%i minutes of breathing are called %s", async (minutes, name) => {
  await openSheet({ rhythm: { inhale: 4, hold: 0, exhale: 6, minutes } });
  expect(screen.queryByRole("heading", { name })).not.toBeNull();
});

test("a press on Done counts before it is celebrated, and a night that begins takes the sheet away", async () => {
  const onCounted = jest.fn();
  const onClose = await openSheet({ onCounted });
  await pass(60);
  fireEvent.click(screen.getByRole("button", { name: "Done" }));
  expect([onCounted.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 0]);

  cleanup();
  mockFocused = false;
  expect((await openSheet()).mock.calls).toEqual([[false]]);
});

test.each([
  { button: "Done", seconds: 59, countsForPlan: true, counts: false },
  { button: "Done", seconds: 60, countsForPlan: true, counts: true },
  { button: "Done", seconds: 60, countsForPlan: false, counts: false },
  { button: "Back", seconds: 59, countsForPlan: true, counts: false },
  { button: "Back", seconds: 60, countsForPlan: false, counts: true },
])("$button after $seconds s, for the plan: $countsForPlan, reports $counts", async (leaving) => {
  const onClose = await openSheet({ countsForPlan: leaving.countsForPlan });
  await pass(leaving.seconds);
  fireEvent.click(screen.getByRole("button", { name: leaving.button }));
  await pass(1);
  expect(onClose.mock.calls).toEqual([[leaving.counts]]);
});
