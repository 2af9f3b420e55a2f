import { act, fireEvent, render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { goBack, goHome } from "@/lib/app/navigation";

import { ScreenHeader } from "./screenHeader";
import { ThemeProvider } from "./theme";

jest.mock("@/lib/app/navigation", () => ({ goBack: jest.fn(), goHome: jest.fn() }));

const press = (name: string) => fireEvent.click(screen.getByRole("button", { name }));

test("the back key leads back without a fallback, the key beside the wordmark home", async () => {
  await act(async () => {
    render(
      <LanguageProvider>
        <ThemeProvider>
          <ScreenHeader back />
        </ThemeProvider>
      </LanguageProvider>,
    );
  });
  press("Back");
  press("Home");
  expect(goBack).toHaveBeenCalledWith();
  expect(goHome).toHaveBeenCalledTimes(1);
  expect(screen.getByRole("img", { name: "Zevivu" })).toBeTruthy();
});
