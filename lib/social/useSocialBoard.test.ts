import { act, renderHook } from "@testing-library/react";

import { fetchSocialBoard, setFollowing } from "./api";
import { createLeaderboardCache } from "./leaderboardCache";
import { useFollow, useSocialBoard } from "./useSocialBoard";

const mockAuth = { ready: true, session: { token: "t", user: { id: "ada" } } };
const mockBoards = { social: createLeaderboardCache() };

jest.mock("./api");
jest.mock("./leaderboards", () => ({ useLeaderboards: () => mockBoards }));
jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/lib/account/auth", () => ({ useAuth: () => mockAuth }));
jest.mock("@/lib/account/profile", () => ({ useProfile: () => ({ nicknameRevision: 0 }) }));
jest.mock("@/lib/sync/cloudSync", () => ({ useCloudSync: () => ({ revision: 0 }) }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ online: true, active: true, revision: 0 }) }));

test("whoever is followed from the board appears on it at once", async () => {
  const board = { period: "following" as const, participants: 0, rows: [], you: null };
  jest.mocked(fetchSocialBoard).mockResolvedValue(board);
  jest.mocked(setFollowing).mockResolvedValue(undefined);
  const { result } = renderHook(() => ({ ...useSocialBoard("following", "total", true), follow: useFollow() }));
  await act(async () => {});
  jest.mocked(fetchSocialBoard).mockResolvedValue({ ...board, participants: 1 });
  await act(async () => result.current.follow("t", "bo", true));
  expect(result.current.board?.participants).toBe(1);
});
