import { act, render } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { updatePushPreferences } from "@/lib/push/pushPreferences";

import { MorningReportSync } from "./morningReportSync";

const mockPhone = { active: true, permission: "denied" };
const mockSchedule = jest.fn();

jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ active: mockPhone.active }) }));
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ ready: true, isRecording: true }) }));
jest.mock("@/lib/night/sleepEngine", () => ({
  getActiveSleepSession: async () => ({ status: "recording", startedAt: new Date().toISOString() }),
}));
jest.mock("@/native/notifications/localNotices", () => ({
  localNotices: {
    setForegroundRule: () => undefined,
    permission: async () => mockPhone.permission,
    openChannel: async () => "default",
    schedule: async ({ id }: { id: string }) => mockSchedule(id),
    cancel: async () => undefined,
  },
}));

test("whoever allows notifications after the night has begun is still called in the morning", async () => {
  await updatePushPreferences({ allowed: true });
  const { rerender } = render(<MorningReportSync />, { wrapper: LanguageProvider });
  const turnTo = (active: boolean) =>
    act(async () => {
      mockPhone.active = active;
      rerender(<MorningReportSync />);
    });
  await turnTo(false);
  expect(mockSchedule).not.toHaveBeenCalled();
  mockPhone.permission = "granted";
  await turnTo(true);
  expect(mockSchedule).toHaveBeenCalledWith("zevivu.morning-report");
});
