import { render, screen } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { ThemeProvider } from "@/ui/theme";

import { IdentityDeck } from "./identityDeck";

let mockSession: { user: { email: string } } | null = null;
jest.mock("@/lib/account/auth", () => ({ useAuth: () => ({ session: mockSession }) }));
jest.mock("@/lib/account/profile", () => ({ useProfile: () => ({ profile: null }) }));
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ buddyId: "rudu" }) }));
jest.mock("@/lib/companion/useIpBoxes", () => ({ useIpBoxes: () => ({ companion: null }) }));
jest.mock("./profileFigures", () => ({ ProfileFigures: () => null }));

test.each([
  ["a guest", null, /^GuestNights stay on this phone/],
  ["a person with an e-mail address", "ada@example.com", /^You(ada@example\.com)+$/],
  ["a person without one", "", /^You$/],
])("tells %s nothing untrue about where their nights are", async (_who, email, words) => {
  mockSession = email === null ? null : { user: { email } };
  render(
    <LanguageProvider>
      <ThemeProvider>
        <IdentityDeck />
      </ThemeProvider>
    </LanguageProvider>,
  );
  const deck = await screen.findByRole("button", { name: email === null ? /Guest/ : /You/ });
  expect(deck.textContent).toMatch(words);
});
