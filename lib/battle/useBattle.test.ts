import { act, renderHook, waitFor } from "@testing-library/react";

import { ApiError } from "@/lib/app/appError";
import { showDialog } from "@/ui/dialogQueue";
import { testBattle, testEntry } from "@/testing/testBattle";

import { fetchBattle, fetchMyEntry, joinBattle } from "./api";
import { useBattle } from "./useBattle";
import { useJoinBattle } from "./useJoinBattle";

const ADA = { token: "ada", user: { id: "ada" } };
let mockSession: typeof ADA | null = ADA;

jest.mock("./api");
jest.mock("@/lib/features/features", () => ({}));
jest.mock("@/lib/sup/supSummary", () => ({ useSupSummary: () => ({ refresh: jest.fn() }) }));
jest.mock("@/ui/dialogQueue");
jest.mock("@/i18n/language", () => ({ useI18n: () => ({ t: String }) }));
jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/lib/account/auth", () => ({ useAuth: () => ({ ready: true, session: mockSession }) }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ online: true, active: true, revision: 0 }) }));

const down = new Error("down");

async function opened() {
  const hook = renderHook(() => {
    const view = useBattle("cup");
    return { view, ...useJoinBattle("cup", view.reload) };
  });
  await act(async () => {});
  return { ...hook, view: () => hook.result.current.view };
}

beforeEach(() => {
  jest.resetAllMocks();
  mockSession = ADA;
  jest.mocked(fetchBattle).mockResolvedValue({ battle: testBattle(), leaders: [], improved: null });
  jest.mocked(fetchMyEntry).mockResolvedValue(testEntry());
});

test("a failed reload keeps the battle, and the entry for as long as its owner is signed in", async () => {
  jest.mocked(fetchMyEntry).mockResolvedValue(testEntry({ joined: true }));
  const { view, rerender } = await opened();
  expect(view().entry?.joined).toBe(true);

  jest.mocked(fetchBattle).mockRejectedValue(down);
  await act(async () => view().reload());
  await waitFor(() => expect(view().failed).toBe(true));
  expect(view()).toMatchObject({ battle: { id: "cup" }, entry: { joined: true }, standing: "known" });

  mockSession = null;
  await act(async () => rerender());
  await waitFor(() => expect(view().loading).toBe(false));
  expect(view()).toMatchObject({ battle: { id: "cup" }, entry: null });
});

test("an entry that can't be loaded is unknown, not missing", async () => {
  jest.mocked(fetchMyEntry).mockRejectedValueOnce(down);
  const { view } = await opened();
  expect(view()).toMatchObject({ battle: { id: "cup" }, entry: null, standing: "failed" });
  await act(async () => view().reload());
  expect(view()).toMatchObject({ entry: { joined: false }, standing: "known" });
});

test.each([
  ["whose reply was lost", down, true, []],
  ["that never arrived", down, false, ["networkError"]],
  ["that came too late", new ApiError(409), false, ["battleClosed"]],
])("after a join %s the screen shows what the server holds", async (_case, failure, joined, told) => {
  const { result, view } = await opened();
  jest.mocked(joinBattle).mockRejectedValue(failure);
  jest.mocked(fetchMyEntry).mockResolvedValue(testEntry({ joined }));
  await act(async () => result.current.join());
  expect(view().entry?.joined).toBe(joined);
  expect(jest.mocked(showDialog).mock.calls.map(([, message]) => message)).toEqual(told);
});
