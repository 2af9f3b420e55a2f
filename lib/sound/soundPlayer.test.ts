/*
 * Plays whole evenings against a fake audio output, a mocked sleep engine and a faked clock, and
 * reads the outcome from the sound state and from the volumes still heard. A preview runs on loops
 * in the app, an overnight sound on the engine, and a handoff moves one to the other. Modules keep
 * their state from test to test, so each test has to end in silence, with no timer and no loop
 * left over. `pass` moves the time, since the work waits on promises as well as on timers.
 */
import { drainAccountData } from "@/lib/app/accountData";
import {
  canPlaySleepSoundscape,
  getSleepSoundscape,
  startSleepSoundscape,
  stopSleepSoundscape,
} from "@/lib/night/sleepEngine";
import { MINUTE, SECOND } from "@/lib/time/durations";
import { fakeAudioPlayer as ears, pageIs } from "@/native/audioPlayer/fakeAudioPlayer";

import { setListener } from "./listener";
import { editMix, mixKey } from "./mix";
import { endOvernightSound, followMix, handOffSound, playSound, restoreOvernightSound, stopSound } from "./soundPlayer";
import { getSoundState, SILENCE, soundMinutesLeft, SoundStore } from "./soundState";
import { armWindDown, windDownArmed } from "./windDown";

// Jest lifts this above the imports, so the factory fetches the fake itself instead of using
// `ears`.
jest.mock("@/native/audioPlayer", () => ({
  audioPlayer: jest.requireActual("@/native/audioPlayer/fakeAudioPlayer").fakeAudioPlayer.audioPlayer,
}));
jest.mock("@/lib/night/sleepEngine", () => ({
  canPlaySleepSoundscape: jest.fn(),
  getSleepSoundscape: jest.fn(),
  startSleepSoundscape: jest.fn(),
  stopSleepSoundscape: jest.fn(),
}));

const canPlay = jest.mocked(canPlaySleepSoundscape);
const running = jest.mocked(getSleepSoundscape);
const startEngine = jest.mocked(startSleepSoundscape);
const stopEngine = jest.mocked(stopSleepSoundscape);

const TEN = new Date(2025, 2, 4, 22).getTime();

/**
 * Promises settle first, so that the timers they set exist before the clock moves, and again after
 * it for what those timers began. Nothing asynchronous runs in between: a timer set by a promise
 * that settles midway starts at the end of the step.
 */
async function pass(ms: number) {
  await jest.advanceTimersByTimeAsync(0);
  jest.advanceTimersByTime(ms);
  await jest.advanceTimersByTimeAsync(0);
}

beforeEach(() => {
  jest.useFakeTimers({ now: TEN });
  canPlay.mockReturnValue(true);
  // The reset also drops a one-time failure that an earlier test left unused.
  running.mockReset().mockResolvedValue(null);
  startEngine.mockReset().mockResolvedValue(undefined);
  stopEngine.mockReset().mockResolvedValue(undefined);
});

afterEach(async () => {
  stopSound();
  // Longer than the one-second fade of a handoff, whose last step releases the loops.
  await pass(2 * SECOND);
  expect(jest.getTimerCount()).toBe(0);
  expect(ears.heard()).toEqual([]);
});

test("a preview plays, fades and ends", async () => {
  await playSound({}, "Rain");
  expect(getSoundState()).toEqual({
    key: "30:rain70",
    label: "Rain",
    startedAt: TEN,
    totalMs: 30 * MINUTE,
    elapsedMs: 0,
    playing: true,
    overnight: false,
  });
  expect(ears.heard()).toEqual([0.7]);
  await pass(27.5 * MINUTE);
  expect(ears.heard()).toEqual([0.35]);
  // 2.5 minutes show as 3, and the last second still as 1.
  expect(soundMinutesLeft(getSoundState())).toBe(3);
  await pass(2.5 * MINUTE - SECOND);
  expect(soundMinutesLeft(getSoundState())).toBe(1);
  await pass(SECOND);
  expect(getSoundState()).toEqual(SILENCE);
});

test.each([
  ["a change of account", async () => setListener("guest")],
  ["a wipe", drainAccountData],
])("%s ends a wind-down, and starts no night", async (_name, leave) => {
  // Comes before the arming, since a change of listener disarms: the second row starts with the
  // guest left by the first.
  setListener("ada");
  armWindDown("30:rain70", true);
  await playSound({}, "Rain");
  setListener("ada");
  expect(getSoundState().playing).toBe(true);
  await leave();
  expect([getSoundState(), windDownArmed("30:rain70")]).toEqual([SILENCE, false]);
});

test("a second sound stops the first, and readers see the silence in between", async () => {
  const seen: (string | null)[] = [];
  await playSound({}, null);
  const unsubscribe = SoundStore.subscribe(() => seen.push(getSoundState().key));
  await playSound(editMix({}, { id: "ocean", volume: 50 }), null);
  unsubscribe();
  expect(seen).toEqual([null, "30:ocean50"]);
  expect(ears.heard()).toEqual([0.5]);
});

test("a preview follows its mix while that is edited, and leads into the night all the same", async () => {
  const [rain, ocean] = [editMix({}, {}), editMix({}, { id: "ocean", volume: 20, minutes: 20 })];
  armWindDown(mixKey(rain), true);
  await playSound(rain, "Sound");
  await pass(10 * MINUTE);
  followMix(rain, ocean);
  expect(getSoundState()).toMatchObject({ key: "20:ocean20", startedAt: TEN, totalMs: 20 * MINUTE, playing: true });
  // A sound that has left the mix keeps its loop at volume 0, hence the filter.
  expect([ears.heard().filter(Boolean), windDownArmed("20:ocean20")]).toEqual([[0.2], true]);
  // Rain is no longer what plays, so dropping it stops nothing.
  followMix(rain, null);
  expect(getSoundState().playing).toBe(true);
  followMix(ocean, null);
  expect(getSoundState()).toEqual(SILENCE);
});

test.each([
  [25, true],
  [40, false],
])("after the background, minute %i of a 30-minute preview is heard: %s", async (minute, playing) => {
  await playSound({}, null);
  await pass(10 * MINUTE);
  pageIs("hidden");
  ears.silence();
  // The system runs no timers there.
  jest.setSystemTime(TEN + minute * MINUTE);
  // No tick ran meanwhile, so the place must come from the clock: minute 25 has five left, minute
  // 40 is past the end.
  pageIs("visible");
  expect(getSoundState().playing).toBe(playing);
  expect(ears.heard()).toHaveLength(playing ? 1 : 0);
  if (playing) expect(getSoundState().elapsedMs).toBe(minute * MINUTE);
});

test("a night that begins at minute 12 takes the preview over without a gap", async () => {
  await playSound({}, "Rain");
  await pass(12 * MINUTE);
  const before = getSoundState();
  let started: () => void = () => undefined;
  // Holds the engine's start open, to look at the preview while it waits.
  startEngine.mockReturnValue(new Promise((resolve) => (started = resolve)));

  const handedOff = handOffSound();
  await pass(300);
  expect(startEngine).toHaveBeenCalledWith(expect.objectContaining({ offsetMs: 720_000, fadeOut: true }));
  expect(ears.heard()).toEqual([0.7]);

  started();
  await handedOff;
  expect(getSoundState()).toEqual({ ...before, elapsedMs: getSoundState().elapsedMs, overnight: true });
  await pass(400);
  // Two of five steps of 200 ms are done, which leaves 0.6 of 0.7.
  expect(ears.heard()[0]).toBeCloseTo(0.42);
  await pass(600);
  expect(ears.heard()).toEqual([]);

  await pass(17 * MINUTE);
  expect(getSoundState().playing).toBe(true);
  await pass(MINUTE);
  expect(getSoundState()).toEqual(SILENCE);
  // The soundscape has run out by itself, so the engine needs no stop.
  expect(stopEngine).not.toHaveBeenCalled();
});

test("a preview never plays on over the microphone", async () => {
  await playSound({}, null);
  canPlay.mockReturnValue(false);
  await handOffSound();
  expect(getSoundState()).toEqual(SILENCE);

  canPlay.mockReturnValue(true);
  startEngine.mockRejectedValueOnce(new Error("busy"));
  await playSound({}, null);
  // Not awaited: the retry waits for a timer, which moves with `pass` alone.
  void handOffSound();
  await pass(SECOND);
  expect(getSoundState().overnight).toBe(true);

  startEngine.mockRejectedValue(new Error("busy"));
  await playSound({}, null);
  void handOffSound();
  await pass(SECOND - 1);
  expect(ears.heard()).toEqual([0.7]);
  // The engine gets one second; then the preview has to stop.
  await pass(1);
  expect(getSoundState()).toEqual(SILENCE);
});

test("a sound stopped while the engine is tried again stays silent", async () => {
  startEngine.mockRejectedValueOnce(new Error("busy"));
  await playSound({}, null);
  void handOffSound();
  await pass(500);
  stopSound();
  await pass(SECOND);
  // The stop came before the second try, which must not bring the sound back.
  expect(startEngine).toHaveBeenCalledTimes(1);
  expect(getSoundState()).toEqual(SILENCE);
});

test("of two sounds asked for at night the later one plays", async () => {
  let playing = "";
  startEngine.mockImplementation(async ({ tag = "" }) => {
    await new Promise((resolve) => setTimeout(resolve, 100));
    playing = tag;
  });
  stopEngine.mockImplementation(async () => {
    playing = "";
  });
  const night = { overnight: true };
  void playSound({}, "first", night);
  await pass(50);
  void playSound({}, "second", night);
  // Two steps, not one of 150: at 100 the first start ends and lets the second begin, whose own
  // 100 ms timer has to exist before the clock moves on.
  await pass(50);
  await pass(100);
  expect(playing).toContain("second");
  expect(getSoundState()).toMatchObject({ label: "second", overnight: true });
  stopSound();
  await pass(0);
  expect(playing).toBe("");
});

test("at night nothing plays without the engine", async () => {
  canPlay.mockReturnValue(false);
  await playSound({}, null, { overnight: true });
  canPlay.mockReturnValue(true);
  startEngine.mockRejectedValue(new Error("SOUNDSCAPE_UNAVAILABLE"));
  await playSound({}, null, { overnight: true });
  expect(getSoundState()).toEqual(SILENCE);
  // The first sound never asked the engine, and at night a failed start isn't tried again.
  expect(startEngine).toHaveBeenCalledTimes(1);
});

// A tag that can't be read costs the name, not the sound: its times come from the engine.
test.each([
  [JSON.stringify({ key: "30:rain70", label: "Rain" }), "30:rain70", "Rain"],
  [JSON.stringify({ key: 3 }), null, null],
  ["null", null, null],
  ["rain", null, null],
])("a restarted app finds the night's sound by its tag %s", async (tag, key, label) => {
  running.mockResolvedValue({ tag, elapsedMs: 5 * MINUTE, durationMs: 30 * MINUTE });
  await restoreOvernightSound();
  expect(getSoundState()).toEqual({
    key,
    label,
    startedAt: TEN - 5 * MINUTE,
    elapsedMs: 5 * MINUTE,
    totalMs: 30 * MINUTE,
    playing: true,
    overnight: true,
  });
  endOvernightSound();
  expect(getSoundState()).toEqual(SILENCE);
  expect(stopEngine).not.toHaveBeenCalled();
});

test("the end of a night leaves a preview alone", async () => {
  await playSound({}, null);
  endOvernightSound();
  expect(getSoundState().playing).toBe(true);
});
