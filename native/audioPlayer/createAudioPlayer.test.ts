import { createAudioPlayer } from "./createAudioPlayer";
import { pageIs } from "./fakeAudioPlayer";

jest.mock("expo-asset", () => ({
  Asset: { fromModule: (file: number) => ({ downloadAsync: async () => ({ localUri: `file://${file}` }) }) },
}));

const settle = () => jest.advanceTimersByTimeAsync(0);

test("a loop keeps to its timeline, and to what was last asked of it", async () => {
  jest.useFakeTimers();
  /** Where in the file each voice began; null once it was stopped. */
  const voices: (number | null)[] = [];
  const volume = { setValueAtTime: jest.fn(), linearRampToValueAtTime: jest.fn(), cancelScheduledValues: jest.fn() };
  const voice = () => {
    const index = voices.length;
    return {
      volume,
      start: (_: number, offset = 0) => void (voices[index] = offset),
      stop: () => void (voices[index] = null),
    };
  };
  const load = jest.fn(async () => ({ seconds: 12, voice }));
  load.mockRejectedValueOnce(new Error("offline"));
  const player = createAudioPlayer(
    { awake: true, now: () => 0, wake: async () => undefined, hold: () => () => {}, load },
    async () => {},
  );
  const loop = player.createLoop(1);
  const since = Date.now() - 30_000;

  loop.play(since);
  await settle();
  expect(loop.playing).toBe(false);

  loop.play(since);
  loop.pause();
  await settle();
  expect(voices).toEqual([]);

  loop.play(since);
  await settle();
  expect(voices).toEqual([6]);

  pageIs("hidden");
  loop.play(since);
  await settle();
  expect([voices, loop.playing]).toEqual([[null], false]);

  pageIs("visible");
  jest.setSystemTime(since + 49_000);
  loop.play(since);
  await settle();
  expect(voices).toEqual([null, 1]);
  loop.release();
  expect(voices).toEqual([null, null]);
});
