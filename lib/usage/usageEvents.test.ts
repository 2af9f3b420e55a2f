/*
 * Runs the real event module against a stub of the native analytics. The started client is module
 * state that the tests share, so their order counts: the first one needs a module that hasn't
 * loaded the client yet. The later ones check switching collection off and on, the choice of
 * fields and the reports on sign-in.
 */
import { drainAccountData, freezeAccountData, resumeAccountData } from "@/lib/app/accountData";
import { AppError } from "@/lib/app/appError";
import { loadUsageAnalytics } from "@/native/usageAnalytics";

import {
  pauseUsageAnalytics,
  resetUsageAnalytics,
  trackAccountEntry,
  trackUsageEvent,
  type UsageEvent,
} from "./usageEvents";

jest.mock("@/native/usageAnalytics", () => ({ loadUsageAnalytics: jest.fn() }));

const collect = jest.fn(async (_on: boolean) => undefined);
const logEvent = jest.fn(async (_name: string, _parameters?: object) => undefined);
jest
  .mocked(loadUsageAnalytics)
  .mockResolvedValue({ collect, logEvent, logScreenView: async () => undefined, reset: async () => undefined });

// Calls to collect are not cleared here, which is why the deletion test looks only at the last
// one.
beforeEach(() => logEvent.mockClear());

test("nothing starts or leaves while an account is being deleted", async () => {
  freezeAccountData();
  await expect(trackUsageEvent({ name: "buddy_confirmed", buddy: "rudu" })).resolves.toBe(false);
  expect(loadUsageAnalytics).not.toHaveBeenCalled();
  resumeAccountData();
});

// Both ways end in stopCollecting: the pause calls it directly, the drain through the registered
// teardown.
test.each([
  ["waits for the server", pauseUsageAnalytics],
  ["wipes the phone", drainAccountData],
])("a deletion that %s has collection switched off until the first event after it", async (_, step) => {
  const event = { name: "buddy_confirmed", buddy: "rudu" } as const;
  // Starts the client first, since the pause does nothing when none was started.
  await trackUsageEvent(event);
  freezeAccountData();
  await step();
  await resetUsageAnalytics();
  expect(collect).toHaveBeenLastCalledWith(false);
  resumeAccountData();
  await trackUsageEvent(event);
  expect(collect).toHaveBeenLastCalledWith(true);
});

// Each event carries a field too many: a started play has no reason, a failed stop no completion,
// and a skipped intro neither goal nor kind. The replay of 0 must stay, as only undefined is left
// out.
test.each<[UsageEvent, object]>([
  [
    { name: "highlight_play", kind: "snore", surface: "home", result: "started", reason_code: "unavailable" },
    { kind: "snore", surface: "home", result: "started" },
  ],
  [
    { name: "sleep", result: "stop_failed", completion: "manual", reason_code: "storage" },
    { result: "stop_failed", reason_code: "storage" },
  ],
  [
    { name: "launch_intro", action: "skip", replay: 0, goal: "calm", beat: "night", kind: "tap" },
    { action: "skip", replay: 0, beat: "night" },
  ],
])("an event takes only the fields that belong to it: %j", async (event, parameters) => {
  await expect(trackUsageEvent(event)).resolves.toBe(true);
  expect(logEvent).toHaveBeenCalledWith(event.name, parameters);
});

// An error without a key of its own takes the fallback key, which maps to "storage".
test.each([
  [async () => true, { result: "success" }],
  [async () => false, { result: "not_completed" }],
  [() => Promise.reject(new AppError("networkError")), { result: "failed", reason_code: "network" }],
  [() => Promise.reject(new Error("?")), { result: "failed", reason_code: "storage" }],
])("a sign-in step reports how it ended", async (step, outcome) => {
  // The failure is passed on to the caller, so it has to be caught here before the report can be
  // checked.
  await trackAccountEntry("google", "guest", step).catch(() => undefined);
  expect(logEvent).toHaveBeenCalledWith("account_entry", { method: "google", auth_mode: "guest", ...outcome });
});
