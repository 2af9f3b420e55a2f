import { act, fireEvent, render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { DEFAULT_PUSH_PREFERENCES } from "@/lib/push/pushPreferences";
import { ThemeProvider } from "@/ui/theme";

import { NotificationSettings } from "./notificationSettings";

const mockReveal = jest.fn();
jest.mock("@/ui/scrollArea", () => ({ ...jest.requireActual("@/ui/scrollArea"), useReveal: () => mockReveal }));
jest.mock("@/lib/habits/useHabits", () => ({ useHomeHabits: () => ({ log: null }) }));

const mockSettings = { preferences: DEFAULT_PUSH_PREFERENCES, loading: false, error: null, change: jest.fn() };
jest.mock("@/lib/settings/useNotificationSettings", () => ({
  useNotificationSettings: () => ({ ...mockSettings, status: "permission-denied" }),
}));

test("a refusal by the system comes into view for whoever asked, and leaves the page alone otherwise", async () => {
  await act(async () => {
    render(
      <LanguageProvider>
        <ThemeProvider>
          <NotificationSettings />
        </ThemeProvider>
      </LanguageProvider>,
    );
  });
  expect(mockReveal).not.toHaveBeenCalled();
  fireEvent.click(screen.getAllByRole("switch")[0]!);
  expect(mockReveal).toHaveBeenCalledWith(screen.getByRole("alert"));
});
