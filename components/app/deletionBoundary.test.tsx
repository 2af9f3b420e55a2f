import { render } from "@testing-library/react";

import type { DeletionSnapshot } from "@/lib/account/types";
import { ThemeProvider } from "@/ui/theme";

import { DeletionBoundary } from "./deletionBoundary";

let mockDeletion: DeletionSnapshot;
jest.mock("@/lib/account/auth", () => ({ useAuth: () => ({ deletion: mockDeletion }) }));
jest.mock("@/i18n/language", () => ({ useI18n: () => ({ t: (key: string) => key }) }));
jest.mock("./appSplashScreen", () => ({ AppSplashScreen: () => null }));

const receipt = { recordedAt: 0, userId: "ada", requestId: null, secret: null };

test.each<[string, Partial<DeletionSnapshot>, string]>([
  ["was refused", { notDeleted: true }, "accountDeleteNotDone"],
  ["turned out not to have arrived", { phase: "idle", notDeleted: true }, "accountDeleteNotDone"],
  ["isn't through", { receipt: { ...receipt, phase: "requesting" } }, "accountDeleteCleanupFailed"],
])("says so when a deletion %s", async (_what, change, words) => {
  mockDeletion = { phase: "error", receipt: null, notDeleted: false, error: null, ...change };
  const view = render(<DeletionBoundary>{null}</DeletionBoundary>, { wrapper: ThemeProvider });
  expect(await view.findByText(words)).toBeTruthy();
});
