import { createLeaderboardCache, type FetchBoard, LEADERBOARD_STALE_MS } from "./leaderboardCache";
import type { SocialBoardData } from "./types";

const boardOf = (participants: number): SocialBoardData => ({ period: "week", participants, rows: [], you: null });

test("one request serves everybody for five minutes, unless the board was expired", async () => {
  let now = 0;
  const cache = createLeaderboardCache(() => now);
  const fetch = jest.fn(async () => boardOf(1));
  await Promise.all([cache.load("k", fetch, "0"), cache.load("k", fetch, "0", true)]);
  now = LEADERBOARD_STALE_MS - 1;
  await cache.load("k", fetch, "0");
  expect(fetch).toHaveBeenCalledTimes(1);
  now += 1;
  await cache.load("k", fetch, "0");
  cache.expire("k");
  await cache.load("k", fetch, "0");
  expect(fetch).toHaveBeenCalledTimes(3);
});

test("a new revision aborts the old request, whose late answer never shows", async () => {
  const cache = createLeaderboardCache();
  const late = { aborted: jest.fn(), answer: (_board: SocialBoardData) => {} };
  const slow: FetchBoard = (signal) => {
    signal.addEventListener("abort", late.aborted);
    return new Promise((resolve) => (late.answer = resolve));
  };
  const first = cache.load("k", slow, "0");
  await Promise.resolve();
  await cache.load("k", async () => boardOf(2), "1");
  late.answer(boardOf(1));
  await first;
  expect(late.aborted).toHaveBeenCalled();
  expect(cache.snapshot("k")).toMatchObject({ data: boardOf(2), error: null, loading: false });
});

test("a failure keeps the last board, and a load that is cancelled at once sends nothing", async () => {
  const cache = createLeaderboardCache();
  const error = new Error("down");
  const failing = jest.fn(() => Promise.reject(error));
  await cache.load("k", async () => boardOf(1), "0");
  await cache.load("k", failing, "0", true);
  expect(cache.snapshot("k")).toMatchObject({ data: boardOf(1), error, loading: false });

  const cancelled = cache.load("k", failing, "1");
  cache.cancel();
  await cancelled;
  expect(failing).toHaveBeenCalledTimes(1);
  expect(cache.snapshot("k").loading).toBe(false);
});
