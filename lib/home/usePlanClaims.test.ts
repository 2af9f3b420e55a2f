import { act, renderHook } from "@testing-library/react";

import { ApiError } from "@/lib/app/appError";
import { syncQuestRewards } from "@/lib/sup/questRewards";

import { usePlanClaims } from "./usePlanClaims";

let mockPending = 1;
jest.mock("@/lib/account/useSignedIn", () => ({ useSignedIn: () => ({ userId: "mina" }) }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ online: true, active: true, revision: 0 }) }));
jest.mock("@/lib/habits/useHabits", () => ({ useHomeHabits: () => ({ log: {} }) }));
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ nights: [] }) }));
jest.mock("@/lib/plan/useBedtimePlan", () => ({ useBedtimePlan: () => ({ loaded: true }) }));
jest.mock("@/lib/sync/cloudSync", () => ({ useCloudSync: () => ({ status: { pendingNights: mockPending } }) }));
jest.mock("@/lib/sup/planEvenings", () => ({ claimablePlanEvenings: () => ["2026-03-04"] }));
jest.mock("@/lib/sup/questRewards");

test("a finished evening is claimed once its night was sent, until the server answers, and then no more", async () => {
  jest.useFakeTimers();
  const claim = jest.mocked(syncQuestRewards).mockRejectedValueOnce(new ApiError(503));
  claim.mockResolvedValue({ balance: 10, weekBalance: 10, entries: [] });
  const { rerender, unmount } = renderHook(() => usePlanClaims(new Date()));
  const claimsAfter = async (pending: number, ms: number) => {
    mockPending = pending;
    rerender();
    await act(() => jest.advanceTimersByTimeAsync(ms));
    return claim.mock.calls.length;
  };
  expect([await claimsAfter(1, 5_000), await claimsAfter(0, 0), await claimsAfter(0, 60_000)]).toEqual([0, 1, 2]);
  expect([await claimsAfter(1, 0), await claimsAfter(0, 60_000)]).toEqual([2, 2]);
  unmount();
  jest.useRealTimers();
});
