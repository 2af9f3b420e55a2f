/*
 * Checks the release and version functions, then runs the update checker as a rendered component.
 * Time is faked, fetch is a stub, and the hooks read two plain objects that a test changes before
 * it renders again. The last two tests follow the hourly limit and the snooze through whole
 * checks, counting requests and dialogs.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import { act, render } from "@testing-library/react";

import { MINUTE } from "@/lib/time/durations";
import { showDialog } from "@/ui/dialogQueue";

import type { AndroidRelease } from "./androidRelease";
import { needsUpdate } from "./appVersion";

// Static imports run before this assignment, hence the requireActual calls further down.
process.env.EXPO_PUBLIC_ANDROID_RELEASE_URL = "https://downloads.example/release.json";

/**
 * Jest lifts the mock factories above the other code and lets them use only outside variables
 * whose names begin with "mock". The hooks hand out these same objects, so changing a field shows
 * at the next render.
 */
const mockApp = { isRecording: false, busy: false };
const mockConnectivity = { active: true };
jest.mock("@/lib/night/app", () => ({ useApp: () => mockApp }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => mockConnectivity }));
jest.mock("@/lib/http/installSource", () => ({ getAndroidUpdateSource: async () => "direct" }));
// With build 7 installed, a published 7 brings no offer, while 8 and 9 do.
jest.mock("@/native/device", () => ({ device: { applicationId: "app.test", appBuild: "7" } }));
jest.mock("@/ui/dialogQueue", () => ({ showDialog: jest.fn() }));
/**
 * One function for all renders: t is a dependency of the effect, and a new one each time would
 * restart it at each render.
 */
const mockT = (key: string) => key;
jest.mock("@/i18n/language", () => ({ useI18n: () => ({ t: mockT }) }));

// The address of the release is read as the module loads.
const { isNewerAndroidRelease, parseAndroidRelease } =
  jest.requireActual<typeof import("./androidRelease")>("./androidRelease");
const { AndroidUpdateChecker } = jest.requireActual<typeof import("./androidUpdateChecker")>("./androidUpdateChecker");

const RELEASE: AndroidRelease = {
  schemaVersion: 1,
  packageName: "app.test",
  version: "1.4.2",
  versionCode: 2_100_000_000,
  downloadUrl: "https://downloads.example/zevivu.apk?from=app",
  releaseNotes: "",
  publishedAt: "2026-03-01T00:00:00Z",
  sha256: "0a".repeat(32),
};

test("a whole manifest is taken as it is", () => {
  expect(parseAndroidRelease(RELEASE, "app.test")).toEqual(RELEASE);
  expect(isNewerAndroidRelease(RELEASE, "2099999999")).toBe(true);
  expect(isNewerAndroidRelease(RELEASE, "2100000000")).toBe(false);
  expect(isNewerAndroidRelease(RELEASE, null)).toBe(false);
});

// The change is spread over a valid release, so no other field can cause the refusal.
test.each<[string, object]>([
  ["another app", { packageName: "app.other" }],
  ["two groups of digits", { version: "1.4" }],
  ["a build number as text", { versionCode: "12" }],
  ["a build number too high", { versionCode: 2_100_000_001 }],
  ["an open line", { downloadUrl: "http://downloads.example/zevivu.apk" }],
  ["a name in the address", { downloadUrl: "https://me@downloads.example/zevivu.apk" }],
  ["the package only in the query", { downloadUrl: "https://downloads.example/?file=zevivu.apk" }],
  ["endless notes", { releaseNotes: "a".repeat(4_001) }],
  ["capitals in the checksum", { sha256: "0A".repeat(32) }],
])("a manifest with %s is none", (_name, change) => {
  expect(parseAndroidRelease({ ...RELEASE, ...change }, "app.test")).toBeNull();
});

// The first part that differs decides: 1.10.0 against 1.9.9 is settled by 10 and 9, and the patch
// isn't looked at.
test.each([
  ["1.2.3", "1.2.3", false],
  ["1.2.3", "1.10.0", true],
  ["1.10.0", "1.9.9", false],
  ["1.2.3", " 2.0.0 ", true],
  ["2.3.4", "2.3.4-rc1", false],
  ["1.2.3", "2.0", false],
  ["1.2.3", "v2.0.0", false],
  [null, "2.0.0", false],
])("installed %s, lowest %s", (installed, lowest, outdated) => {
  expect(needsUpdate(installed, lowest)).toBe(outdated);
});

const request = jest.fn();
const publish = (versionCode: number) =>
  request.mockResolvedValue({ ok: true, json: async () => ({ ...RELEASE, versionCode }) });
/**
 * The async variant lets promises settle between timers, so the awaits inside a check can finish
 * before the test goes on.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const offers = () => jest.mocked(showDialog).mock.calls.length;

// The reset also drops the answer set by publish, so each test has to publish its own. Emptying
// the storage keeps a snooze from reaching the next test.
beforeEach(async () => {
  jest.useFakeTimers();
  jest.mocked(showDialog).mockClear();
  globalThis.fetch = request.mockReset();
  await AsyncStorage.clear();
});
afterEach(() => jest.useRealTimers());

test("a newer build is looked for once an hour, and right after a night", async () => {
  publish(7);
  const { rerender } = render(<AndroidUpdateChecker />);
  // Waits as long as the checker's delay, so a check set off by the change has started by the time
  // this returns.
  const change = async (state: object, change: object) => {
    Object.assign(state, change);
    rerender(<AndroidUpdateChecker />);
    await wait(2_000);
  };
  await wait(1_999);
  expect(request).not.toHaveBeenCalled();
  await wait(1);
  expect(request).toHaveBeenCalledTimes(1);

  // The connection returns about 58 minutes after the first check, short of the hour, so no
  // request follows. The recording then sets the last check to zero, and its end brings the second
  // request at once. After 60 more minutes the hour is over, and the third goes out.
  await wait(58 * MINUTE);
  await change(mockConnectivity, { active: false });
  await change(mockConnectivity, { active: true });
  expect(request).toHaveBeenCalledTimes(1);
  await change(mockApp, { isRecording: true });
  await change(mockApp, { isRecording: false });
  expect(request).toHaveBeenCalledTimes(2);
  await wait(60 * MINUTE);
  await change(mockConnectivity, { active: false });
  await change(mockConnectivity, { active: true });
  expect(request).toHaveBeenCalledTimes(3);
  expect(offers()).toBe(0);
});

test("a build that was put off comes back after a day, a newer one at once", async () => {
  // Each start mounts a new component with empty refs, so only the stored snooze can hold an offer
  // back.
  const start = async () => {
    const { unmount } = render(<AndroidUpdateChecker />);
    await wait(2_000);
    unmount();
    return offers();
  };
  publish(8);
  expect(await start()).toBe(1);
  const [, , buttons] = jest.mocked(showDialog).mock.lastCall ?? [];
  buttons?.find(({ style }) => style === "cancel")?.onPress?.();
  expect(await start()).toBe(1);
  publish(9);
  expect(await start()).toBe(2);
  // Nobody answered the dialog for 9, so the stored snooze is still that of 8, and a day later it
  // has run out.
  publish(8);
  await wait(24 * 60 * MINUTE);
  expect(await start()).toBe(3);
});
