import { act, renderHook } from "@testing-library/react";

import { ApiError } from "@/lib/app/appError";
import { syncQuestRewards } from "@/lib/sup/questRewards";

import { usePlanClaims } from "./usePlanClaims";

let mockPending = 1;
jest.mock("@/lib/account/useSignedIn", () => ({ useSignedIn: () => ({ userId: "mina" }) }));
jest.mock("@/lib/habits/useHabits", () => ({ useHomeHabits: () => ({ log: {} }) }));
jest.mock("@/lib/night/app", () => ({ useApp: () => ({ nights: [] }) }));
jest.mock("@/lib/plan/useBedtimePlan", () => ({ useBedtimePlan: () => ({ loaded: true }) }));
jest.mock("@/lib/sync/cloudSync", () => ({ useCloudSync: () => ({ status: { pendingNights: mockPending } }) }));
jest.mock("@/lib/sup/planEvenings", () => ({ claimablePlanEvenings: () => ["2026-03-04"] }));
jest.mock("@/lib/sup/questRewards");

test("a finished evening is claimed once its night was sent, again after a failure, and then no more", async () => {
  const claim = jest.mocked(syncQuestRewards).mockRejectedValueOnce(new ApiError(503));
  claim.mockResolvedValue({ balance: 10, weekBalance: 10, entries: [] });
  const { rerender } = renderHook(() => usePlanClaims(new Date()));
  const claimsWith = async (pending: number) => {
    mockPending = pending;
    await act(async () => rerender());
    return claim.mock.calls.length;
  };
  const claims: number[] = [];
  for (const pending of [1, 0, 1, 0, 1, 0]) claims.push(await claimsWith(pending));
  expect(claims).toEqual([0, 1, 1, 2, 2, 2]);
});
