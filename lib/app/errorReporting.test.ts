import { createReportingOptions } from "./reportingOptions";
import { sleepFailureDiagnostic, type SleepPhase } from "./sleepDiagnostics";

const PROJECT = "1234567890123456";
const SETTINGS = {
  enabled: "true",
  nativeReady: "true",
  dsn: `https://publickey@errors.example/gateway/${PROJECT}`,
  project: PROJECT,
  environment: " production ",
};

test("reports carry nothing about the person", () => {
  const options = createReportingOptions(SETTINGS, "android", false);
  expect(options?.environment).toBe("production");
  const event = { message: "?", user: { id: "1" }, request: {}, extra: { a: 1 }, breadcrumbs: [], type: undefined };
  expect(JSON.stringify(options?.beforeSend?.(event, {}))).toBe('{"message":"?"}');
});

test.each([
  ["switched off", { enabled: "1" }],
  ["the service's own host", { dsn: `https://key@eu.ingest.sentry.io./${PROJECT}` }],
  ["an open line", { dsn: `http://key@errors.example/${PROJECT}` }],
  ["a password", { dsn: `https://key:secret@errors.example/${PROJECT}` }],
  ["a query", { dsn: `https://key@errors.example/${PROJECT}?` }],
  ["another project", { dsn: "https://key@errors.example/6543210987654321" }],
  ["an odd environment", { environment: "my phone" }],
])("reporting stays off with %s", (_name, change) => {
  expect(createReportingOptions({ ...SETTINGS, ...change }, "ios", false)).toBeNull();
});

test("a browser and a developer's build report nothing", () => {
  expect(createReportingOptions(SETTINGS, "web", false)).toBeNull();
  expect(createReportingOptions(SETTINGS, "ios", true)).toBeNull();
  const development = { ...SETTINGS, allowDev: "true", environment: "development" };
  expect(createReportingOptions(development, "ios", true)).toBeTruthy();
});

const OSSTATUS = "Error Domain=NSOSStatusErrorDomain Code=";

test.each<[SleepPhase, cause: unknown, identifier: string, level: string]>([
  ["native_start", { code: "ERR_MICROPHONE_DENIED" }, "native_start.microphone_denied", "warning"],
  ["native_start", new Error("account_data_deleted"), "native_start.account_changed", "info"],
  ["native_start", new Error(`${OSSTATUS}-561017449 "?"`), "native_start.osstatus_-561017449", "error"],
  ["native_start", new Error(`${OSSTATUS}2147483648`), "native_start.unknown", "error"],
  ["native_stop", new Error("No active sleep session"), "native_stop.no_session", "error"],
  ["save_pending", { code: "ERR_UNHEARD_OF" }, "save_pending.storage_failed", "error"],
  ["account_guard", null, "account_guard.unknown", "error"],
])("a failure at %s because of %s is %s", (stage, cause, identifier, level) => {
  expect(sleepFailureDiagnostic({ stage, cause })).toEqual({ identifier, level });
});

test("reports go out under their codes, with the recording's state", () => {
  const reporter = { start: jest.fn(), setTags: jest.fn(), capture: jest.fn() };
  jest.isolateModules(() => {
    jest.doMock("@/native/errorReporter", () => ({ errorReporter: reporter }));
    jest.doMock("./reportingOptions", () => ({ createReportingOptions: () => ({}) }));
    const { captureSleepFailure, setSleepDiagnosticState } =
      jest.requireActual<typeof import("./errorReporting")>("./errorReporting");
    setSleepDiagnosticState({ phase: "recording" });
    setSleepDiagnosticState({ phase: "recording" });
    expect(reporter.setTags).toHaveBeenCalledTimes(2);
    reporter.start.mock.calls[0][0].onReady();
    expect(reporter.setTags).toHaveBeenCalledTimes(3);
    expect(reporter.setTags).toHaveBeenLastCalledWith(expect.objectContaining({ sleep_phase: "recording" }));

    captureSleepFailure("interrupted_session", undefined, "low_memory.background");
    captureSleepFailure("interrupted_session", undefined, "signal_9");
    captureSleepFailure("start_failed", { stage: "native_start", cause: { code: "ERR_RECORDING_FAILED" } });
  });
  expect(reporter.capture.mock.calls.map(([, { tags, level }]) => [tags.error_code, level])).toEqual([
    ["sleep.interrupted_session.low_memory.background", "warning"],
    ["sleep.interrupted_session", "warning"],
    ["sleep.start_failed.native_start.recording_failed", "error"],
  ]);
});
