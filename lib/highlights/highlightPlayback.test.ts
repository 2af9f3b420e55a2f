import { createHighlightPlayback } from "./highlightPlayback";

jest.useFakeTimers();

function setUp() {
  const engine = {
    play: jest.fn(async (_clipId: string) => {}),
    stop: jest.fn(async () => {}),
    isPlaying: jest.fn(async () => true),
  };
  return { engine, playback: createHighlightPlayback(engine) };
}

test("of two quick requests only the second starts, and it is cut off after 18 seconds", async () => {
  const { engine, playback } = setUp();
  const results: string[] = [];
  void playback.play("a", (result) => results.push(`a ${result}`));
  await playback.play("b", (result) => results.push(`b ${result}`));
  expect([engine.play.mock.calls, results]).toEqual([[["b"]], ["b started"]]);

  await jest.advanceTimersByTimeAsync(17_999);
  expect(playback.getSnapshot()).toMatchObject({ clipId: "b", playing: true });
  await jest.advanceTimersByTimeAsync(1);
  expect(playback.getSnapshot()).toMatchObject({ clipId: null, playing: false });
});

test("a stop during the start shows at once, and silences the clip when it has started", async () => {
  const { engine, playback } = setUp();
  engine.play.mockImplementation(() => new Promise((started) => setTimeout(started, 100)));
  const onResult = jest.fn();
  void playback.play("a", onResult);
  await jest.advanceTimersByTimeAsync(50);
  engine.stop.mockClear();
  void playback.stop();
  await jest.advanceTimersByTimeAsync(49);
  expect([playback.getSnapshot().busy, engine.stop.mock.calls]).toEqual([false, []]);

  await jest.advanceTimersByTimeAsync(1);
  expect(engine.stop).toHaveBeenCalled();
  expect([playback.getSnapshot().playing, onResult.mock.calls]).toEqual([false, []]);
});

test("ten polls ask once, and a clip that has ended keeps its id", async () => {
  const { engine, playback } = setUp();
  await playback.play("a");
  engine.isPlaying.mockResolvedValue(false);
  await Promise.all(Array.from({ length: 10 }, playback.poll));
  expect(engine.isPlaying).toHaveBeenCalledTimes(1);
  expect(playback.getSnapshot()).toEqual({ clipId: "a", busy: false, playing: false, failed: false });
});

test("neither a failed start nor a callback that throws is in the way of the next clip", async () => {
  const { engine, playback } = setUp();
  engine.play.mockRejectedValueOnce(new Error("Highlight audio unavailable."));
  await playback.play("a", () => {
    throw new Error("A fault of the caller");
  });
  expect(playback.getSnapshot()).toEqual({ clipId: "a", busy: false, playing: false, failed: true });
  await playback.play("a");
  expect(playback.getSnapshot()).toMatchObject({ playing: true, failed: false });
});
