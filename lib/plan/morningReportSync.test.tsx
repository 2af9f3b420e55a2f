import { act, render } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { updatePushPreferences } from "@/lib/push/pushPreferences";
import { localNotices } from "@/native/notifications/localNotices";

import { MorningReportSync } from "./morningReportSync";

let mockActive = true;
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ active: mockActive }) }));
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ ready: true, isRecording: true }) }));
jest.mock("@/lib/night/sleepEngine", () => ({
  getActiveSleepSession: async () => ({ status: "recording", startedAt: new Date().toISOString() }),
}));
jest.mock("@/native/notifications/localNotices", () => ({
  localNotices: {
    setForegroundRule: jest.fn(),
    cancel: jest.fn(async () => undefined),
    permission: jest.fn(),
    openChannel: jest.fn(),
    schedule: jest.fn(),
  },
}));

test("whoever allows notifications after the night began finds the morning's notice", async () => {
  await updatePushPreferences({ allowed: true });
  jest.mocked(localNotices.permission).mockResolvedValue("denied");
  const { rerender } = render(<MorningReportSync />, { wrapper: LanguageProvider });
  const turnTo = (active: boolean) => {
    mockActive = active;
    return act(async () => rerender(<MorningReportSync />));
  };
  await turnTo(false);
  expect(localNotices.schedule).not.toHaveBeenCalled();
  jest.mocked(localNotices.permission).mockResolvedValue("granted");
  await turnTo(true);
  expect(localNotices.schedule).toHaveBeenCalled();
});
