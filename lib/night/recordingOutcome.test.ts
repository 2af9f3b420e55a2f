import { captureSleepFailure } from "@/lib/app/errorReporting";

import { reportSleepRecordingOutcome } from "./recordingOutcome";
import { testNight } from "@/testing/testNight";

jest.mock("@/lib/app/errorReporting", () => ({ captureSleepFailure: jest.fn(() => true) }));
const capture = jest.mocked(captureSleepFailure);

test("reports each trouble of a night once, when the report goes out", () => {
  const night = testNight("2025-01-01T07:00:00.000Z", {
    recovered: true,
    captureDiagnostics: { exitReason: "low_memory", exitPower: "idle", maxAnalysisGapMs: 20_000 },
  });
  capture.mockReturnValueOnce(false);
  reportSleepRecordingOutcome(night);
  reportSleepRecordingOutcome(night);
  reportSleepRecordingOutcome(night);
  reportSleepRecordingOutcome({ ...night, sessionId: "sample", captureMode: "mock" });
  expect(capture.mock.calls.map(([failure, , detail]) => [failure, detail])).toEqual([
    ["interrupted_session", "low_memory.idle"],
    ["analysis_stalled", undefined],
    ["interrupted_session", "low_memory.idle"],
  ]);
});
