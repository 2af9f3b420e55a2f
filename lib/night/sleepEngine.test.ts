import type { SleepEngine } from "@/native/sleepEngine/types";

import { testNight } from "@/testing/testNight";

type Bridge = typeof import("./sleepEngine");

/** The bridge as it stands in a build with this engine, or with none. */
function bridgeTo(engine: Partial<SleepEngine> | null): Bridge {
  let bridge: Bridge | undefined;
  jest.isolateModules(() => {
    jest.doMock("@/native/sleepEngine", () => ({ sleepEngine: engine }));
    bridge = jest.requireActual<Bridge>("./sleepEngine");
  });
  return bridge!;
}

test("a build without an engine shows stored nights and fails only when a recording is asked for", async () => {
  const bridge = bridgeTo(null);
  expect(await bridge.getActiveSleepSession()).toBeNull();
  expect(await bridge.recoverInterruptedSession()).toBeNull();
  expect(await bridge.canScheduleExactAlarms()).toBe(true);
  expect(await bridge.openBatterySettings()).toBe(false);
  await bridge.acknowledgeSleepSummary("any");
  bridge.addSleepSessionListener(() => undefined).remove();
  expect([bridge.sleepLabSupported, bridge.canPlayHighlightAudio(), bridge.canDeletePrivateSleepData()]).toEqual([
    false,
    false,
    false,
  ]);
  await expect(bridge.startSleepSession(null)).rejects.toThrow(/^Sleep engine is unavailable\./);
  await expect(bridge.stopSleepSession()).rejects.toThrow(/^Sleep engine is unavailable\./);
  await expect(bridge.deletePrivateSleepData()).rejects.toThrow("ACCOUNT_DELETE_NEEDS_UPDATE");
});

test.each<[version: number, options: Parameters<Bridge["startSleepSession"]>[1], given: unknown[]]>([
  [0, { v2: true, highlights: true }, [null]],
  [1, { v2: true, highlights: true, background: true }, [null, true, true]],
  [2, { v2: true, background: true }, [null, true, false, false]],
  [2, { background: true }, [null, false, false, true]],
])("an engine of version %d asked with %j is given %j", async (sleepLabVersion, options, given) => {
  const startSession = jest.fn();
  await bridgeTo({ sleepLabVersion, startSession }).startSleepSession(null, options);
  expect(startSession).toHaveBeenCalledWith(...given);
});

test("plays no sounds that the engine doesn't keep", async () => {
  const playHighlightAudio = jest.fn();
  const bridge = bridgeTo({ playHighlightAudio });
  await expect(bridge.playHighlightAudio("clip")).rejects.toThrow("Highlight audio unavailable.");
  expect(playHighlightAudio).not.toHaveBeenCalled();
  expect(bridgeTo({ playHighlightAudio, highlightsEnabled: true }).canPlayHighlightAudio()).toBe(true);
});

test("completes and scores every night that the engine gives", async () => {
  const night = {
    ...testNight("2025-01-01T07:00:00.000Z", { scoreVersion: 2, analysisFallback: "no_onset" }),
    eventCounts: { snore: 3 },
    events: undefined,
    sleepMs: undefined,
    recovered: undefined,
  };
  const summary = await bridgeTo({ stopSession: async () => night }).stopSleepSession();
  expect(summary).toMatchObject({
    eventCounts: { snore: 3, cough: 0, breath_irregular: 0 },
    events: [],
    sleepMs: 8 * 3_600_000,
    recovered: false,
    analysisFallback: "no_onset",
  });
  expect(summary).not.toHaveProperty("scoreVersion");
  expect(summary.explanation).toMatch(/^You were asleep about 8h 00m\./);
});
