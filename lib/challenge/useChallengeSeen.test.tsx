import { act, renderHook } from "@testing-library/react";

import { challengeSeenStore } from "./challengeSeen";
import { useChallengeSeen } from "./useChallengeSeen";

jest.mock("@/lib/account/auth", () => ({ useIdentity: () => "guest" }));
jest.mock("@/ui/animate", () => ({ useReducedMotion: () => false }));

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test("a count moves only once it was looked at, and its milestone shows on that visit alone", async () => {
  jest.useFakeTimers();
  await challengeSeenStore.update("guest", () => ({ attempt: "7@a", nights: 2 }));
  const { result, rerender } = renderHook(
    (focused: boolean) => useChallengeSeen({ attempt: "7@a", current: 5, days: 7, focused }),
    { initialProps: true },
  );
  await pass(300);
  rerender(false);
  await pass(1000);
  expect(result.current).toMatchObject({ shown: 2, milestone: null });

  rerender(true);
  await pass(420);
  expect(result.current).toMatchObject({ shown: 5, from: 2, milestone: { kind: "halfway" } });
  expect(await challengeSeenStore.load("guest")).toEqual({ attempt: "7@a", nights: 5 });

  rerender(false);
  rerender(true);
  await pass(1000);
  expect(result.current).toMatchObject({ shown: 5, from: 5, milestone: null });
});
