import { act, render } from "@testing-library/react";

import { LanguageProvider } from "@/i18n/language";
import { DEFAULT_PUSH_PREFERENCES, updatePushPreferences } from "@/lib/push/pushPreferences";
import type { Notice } from "@/native/notifications/types";

import { BedtimeReminderSync } from "./bedtimeReminderSync";

const mockNotices = new Map<string, Notice>();
const mockSteps = [{ id: "ready", offset: 0 }];

jest.mock("@/lib/account/auth", () => ({ useIdentity: () => "mina" }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ active: true }) }));
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ ready: true, isRecording: false }) }));
jest.mock("@/lib/night/sleepEngine", () => ({ getActiveSleepSession: async () => null }));
jest.mock("./usePlanReminderSteps", () => ({ usePlanReminderSteps: () => mockSteps }));
jest.mock("@/native/notifications/localNotices", () => ({
  localNotices: {
    setForegroundRule: () => undefined,
    permission: async () => "granted",
    openChannel: async () => "high",
    scheduledIds: async () => [...mockNotices.keys()],
    schedule: async (notice: Notice) => mockNotices.set(notice.id, notice),
    cancel: async (id: string) => mockNotices.delete(id),
  },
}));

test("reminders follow the settings, whoever changes them", async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 4, 20), advanceTimers: true });
  const next = () => mockNotices.get("zevivu.bedtime.step.2026-03-04.ready")?.date;
  const change = (settings: object) => act(async () => void (await updatePushPreferences(settings)));
  await change({ ...DEFAULT_PUSH_PREFERENCES, allowed: true, bedtimeMinutes: 1_380 });
  await act(async () => void render(<BedtimeReminderSync />, { wrapper: LanguageProvider }));
  expect(next()).toEqual(new Date(2026, 2, 4, 23));
  await change({ bedtimeMinutes: 1_350 });
  expect(next()).toEqual(new Date(2026, 2, 4, 22, 30));
  await change({ bedtime: false });
  expect(next()).toBeUndefined();
});
