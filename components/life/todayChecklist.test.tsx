import { act, fireEvent, render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import type { LifePlan } from "@/lib/life/lifePlan";
import { lifeToday } from "@/lib/life/lifeToday";
import { emptyTracker } from "@/lib/life/lifeTracker";
import { ThemeProvider } from "@/ui/theme";

import { TodayChecklist } from "./todayChecklist";

jest.mock("@/lib/app/useMinuteClock", () => ({ useMinuteClock: () => new Date(2026, 2, 4, 9) }));

const plan: LifePlan = {
  goal: "focus",
  blocks: [
    { kind: "wake", time: "07:00" },
    { kind: "water", time: "07:05", amount: 300, unit: "ml" },
    { kind: "coffee", time: "08:00", item: "coffee", amount: 1, unit: "cup" },
  ],
};

test("a glass is logged at the press, though the next row is opened at once", async () => {
  const onComplete = jest.fn();
  const today = lifeToday(plan, emptyTracker, null, new Date(2026, 2, 4, 9));
  render(
    <ThemeProvider>
      <LanguageProvider>
        <TodayChecklist onComplete={onComplete} onSkip={jest.fn()} onUndo={jest.fn()} today={today} />
      </LanguageProvider>
    </ThemeProvider>,
  );
  await act(async () => undefined);
  fireEvent.click(screen.getByRole("checkbox", { name: /Water/ }));
  fireEvent.click(screen.getByRole("button", { name: "Done" }));
  fireEvent.click(screen.getByRole("checkbox", { name: /Coffee/ }));
  expect(onComplete.mock.calls).toEqual([[1, { amount: 300 }]]);
  expect(screen.getByText(/caffeine/i)).toBeTruthy();
});
