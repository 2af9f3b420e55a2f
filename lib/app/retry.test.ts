import { ApiError } from "./appError";
import { createRetryLoop } from "./retry";

beforeEach(() => jest.useFakeTimers({ now: 0 }));
afterEach(() => jest.useRealTimers());

test.each([
  [503, [0, 2, 6, 14, 30, 62, 122, 182]],
  [404, [0]],
])("a pass that fails with %d runs at the seconds %j", async (status, seconds) => {
  const runs: number[] = [];
  const pass = async () => {
    runs.push(Date.now() / 1_000);
    throw new ApiError(status);
  };
  await createRetryLoop({ pass }).run();
  await jest.advanceTimersByTimeAsync(200_000);
  expect(runs).toEqual(seconds);
});

test("requests during a pass cause one more, and a stopped loop tries nothing again", async () => {
  const pass = jest.fn(async () => undefined);
  const loop = createRetryLoop({ pass });
  await Promise.all([loop.run(), loop.run(), loop.run()]);
  expect(pass).toHaveBeenCalledTimes(2);

  pass.mockRejectedValueOnce(new Error("offline"));
  const failing = loop.run();
  loop.stop();
  await failing;
  expect(jest.getTimerCount()).toBe(0);
});
