import { act, renderHook } from "@testing-library/react";

import type { Connectivity } from "@/lib/app/connectivity";
import { claimQuestRewards } from "@/lib/sup/api";
import { dayStamp } from "@/lib/time/dayKeys";

import { CheckInRewardSync, useCheckInReward } from "./checkInReward";
import { emptyHabits, type HabitDay } from "./habits";
import { habitsStore } from "./useHabits";

let mockConnectivity: Connectivity = { online: false, active: true, revision: 0 };
const mockApp = { nights: [] };
jest.mock("@/lib/account/auth", () => ({ useIdentity: () => "ada" }));
jest.mock("@/lib/account/useSignedIn", () => ({ useSignedIn: () => ({ userId: "ada", token: "token" }) }));
jest.mock("@/lib/account/sessionStore", () => ({ loadSession: async () => ({ token: "token", user: { id: "ada" } }) }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => mockConnectivity }));
jest.mock("@/lib/night/app", () => ({ useApp: () => mockApp }));
jest.mock("@/lib/sup/api");

const today = dayStamp(new Date());
const claims = jest.mocked(claimQuestRewards);

async function checkIn(day: HabitDay) {
  await habitsStore.update("ada", () => ({ ...emptyHabits(), days: { [today]: day } }));
  const hook = renderHook(() => {
    CheckInRewardSync();
    return useCheckInReward(today, true);
  });
  await act(async () => undefined);
  return hook;
}

test("a check-in made offline is claimed once the server can be reached, and again until it is paid", async () => {
  claims.mockRejectedValueOnce(new TypeError("Network request failed")).mockResolvedValue({ balance: 10 } as never);
  const { result, rerender } = await checkIn({ rating: 4, checkedIn: true });
  expect([result.current, claims.mock.calls]).toEqual(["retry", []]);

  const reach = async (revision: number) => {
    mockConnectivity = { online: true, active: true, revision };
    await act(async () => rerender());
    return [result.current, claims.mock.calls.length];
  };
  expect(await reach(1)).toEqual(["retry", 1]);
  expect(await reach(2)).toEqual(["paid", 2]);
  expect(await reach(3)).toEqual(["paid", 2]);
});

test.each<HabitDay>([{ rating: 4 }, { checkedIn: true }])("%j earns nothing", async (day) => {
  claims.mockClear();
  await checkIn(day);
  expect(claims).not.toHaveBeenCalled();
});
