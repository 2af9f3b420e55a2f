import { testNight } from "@/testing/testNight";
import type { ActiveSleepSession, EngineNight } from "@/lib/night/types";

import type { SleepEngine } from "./types";

type Method = Exclude<keyof SleepEngine, "sleepLabVersion" | "highlightsEnabled" | "addListener">;

function createFakeSleepEngine() {
  let calls: { method: Method; args: unknown[] }[] = [];
  const listeners = new Set<(session: ActiveSleepSession) => void>();
  const held = new Map<Method, Promise<void>>();
  const failures = new Map<Method, Error>();
  let running: ActiveSleepSession | null = null;
  let unacknowledged: EngineNight[] = [];
  let alarm: string | null = null;
  let sessions = 0;
  let nightChange: Partial<EngineNight> = {};

  // Each night ends a day after the one before it.
  const nightOf = (sessionId: string): EngineNight => ({
    ...testNight(new Date(Date.UTC(2025, 0, sessions, 7)).toISOString(), { sessionId }),
    ...nightChange,
  });

  const call = async (method: Method, ...args: unknown[]) => {
    calls.push({ method, args });
    await held.get(method);
    const failure = failures.get(method);
    if (failure) throw failure;
  };

  const engine: SleepEngine = {
    sleepLabVersion: 2,
    highlightsEnabled: true,
    addListener(_event, listener) {
      listeners.add(listener);
      return { remove: () => void listeners.delete(listener) };
    },
    askForNight: (aloud) => call("askForNight", aloud),
    async startSession(alarmAt, ...options) {
      await call("startSession", alarmAt, ...options);
      if (running) throw new Error("A sleep session is already running.");
      sessions += 1;
      alarm = alarmAt;
      running = {
        id: `night-${sessions}`,
        status: "recording",
        startedAt: new Date().toISOString(),
        ...(alarmAt && { alarmAt }),
      };
      return running;
    },
    async stopSession() {
      await call("stopSession");
      if (!running) throw new Error("No active sleep session.");
      const night = nightOf(running.id);
      running = null;
      alarm = null;
      unacknowledged.push(night);
      return night;
    },
    async getActiveSession() {
      await call("getActiveSession");
      return running;
    },
    async recoverInterruptedSession() {
      await call("recoverInterruptedSession");
      return unacknowledged[0] ?? null;
    },
    async acknowledgeSleepSummary(sessionId) {
      await call("acknowledgeSleepSummary", sessionId);
      unacknowledged = unacknowledged.filter((night) => night.sessionId !== sessionId);
    },
    async getPendingWakeAlarm() {
      await call("getPendingWakeAlarm");
      return alarm;
    },
    async cancelPendingWakeAlarm() {
      await call("cancelPendingWakeAlarm");
      alarm = null;
    },
    pruneHighlightAudio: (sessionIds) => call("pruneHighlightAudio", sessionIds),
  };

  return {
    engine,
    /** As new; the nights that follow differ from an ordinary one by `change`. */
    reset(change: Partial<EngineNight> = {}): void {
      calls = [];
      held.clear();
      failures.clear();
      running = null;
      unacknowledged = [];
      alarm = null;
      sessions = 0;
      nightChange = change;
    },
    /** The arguments of every call of a method, in order. */
    callsOf: (method: Method) => calls.filter((one) => one.method === method).map(({ args }) => args),
    /** Calls of the method wait until the result is called. */
    hold(method: Method): () => void {
      let release = () => {};
      held.set(method, new Promise((resolve) => (release = resolve)));
      return () => {
        held.delete(method);
        release();
      };
    },
    /** Calls of the method fail; null mends it. */
    fail(method: Method, failure: Error | null): void {
      if (failure) failures.set(method, failure);
      else failures.delete(method);
    },
    /** The app or the phone went down in the middle of a recording. The alarm stays set. */
    interrupt(): void {
      if (running) unacknowledged.push({ ...nightOf(running.id), recovered: true });
      running = null;
    },
    emit(session: ActiveSleepSession): void {
      listeners.forEach((listener) => listener(session));
    },
  };
}

/** A sleep engine without a microphone, for tests: it keeps its promises and lets a test hold its calls up. */
export const fakeSleepEngine = createFakeSleepEngine();
