import { render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { ThemeProvider } from "@/ui/theme";

import { ProfileShortcuts } from "./profileShortcuts";

const mockApp = { nights: [], mainNights: [], historyKnown: true };
jest.mock("@/lib/night/app", () => ({ useApp: () => mockApp }));
jest.mock("@/lib/habits/useHabits", () => ({ useHomeHabits: () => ({ log: null }) }));

test.each([true, false])("nights are counted only once they are known (%s)", async (known) => {
  mockApp.historyKnown = known;
  render(
    <LanguageProvider>
      <ThemeProvider>
        <ProfileShortcuts />
      </ThemeProvider>
    </LanguageProvider>,
  );
  await screen.findByText("Sleep records");
  expect(screen.queryByText("0 saved") !== null).toBe(known);
});
