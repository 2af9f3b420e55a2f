import { act, renderHook, waitFor } from "@testing-library/react";

import { testBattle, testEntry } from "@/testing/testBattle";

import { fetchBattle, fetchMyEntry } from "./api";
import { useBattle } from "./useBattle";

let mockSession: { token: string; user: { id: string } } | null = null;

jest.mock("./api", () => ({ fetchBattle: jest.fn(), fetchMyEntry: jest.fn() }));
jest.mock("@/lib/features/features", () => ({}));
jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/lib/account/auth", () => ({ useAuth: () => ({ ready: true, session: mockSession }) }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ online: true, active: true, revision: 0 }) }));

test("a failed reload keeps the battle, and the entry for as long as its owner is signed in", async () => {
  mockSession = { token: "ada", user: { id: "ada" } };
  jest.mocked(fetchBattle).mockResolvedValue({ battle: testBattle(), leaders: [], improved: null });
  jest.mocked(fetchMyEntry).mockResolvedValue(testEntry({ joined: true }));
  const { result, rerender } = renderHook(() => useBattle("cup"));
  await act(async () => {});
  expect(result.current.entry?.joined).toBe(true);

  jest.mocked(fetchBattle).mockRejectedValue(new Error("down"));
  await act(async () => result.current.reload());
  await waitFor(() => expect(result.current.failed).toBe(true));
  expect(result.current).toMatchObject({ battle: { id: "cup" }, entry: { joined: true } });

  mockSession = null;
  await act(async () => rerender({}));
  await waitFor(() => expect(result.current.loading).toBe(false));
  expect(result.current).toMatchObject({ battle: { id: "cup" }, entry: null });
});
