import { act, renderHook } from "@testing-library/react-native";

import { fetchSharing, setSharing } from "./api";
import type { SharingSettings } from "./types";
import { useSharingSettings } from "./useSharingSettings";

const mockAuth = { ready: true, session: { token: "t", user: { id: "ada" } } };
const mockConnectivity = { online: true, active: true, revision: 0 };

jest.mock("./api");
jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/i18n/language", () => ({ useI18n: () => ({ t: String }) }));
jest.mock("@/lib/account/auth", () => ({ useAuth: () => mockAuth }));
jest.mock("@/lib/app/connectivity", () => ({ useConnectivity: () => ({ ...mockConnectivity }) }));

const OFF = { publicSleep: false, publicMethods: true };

test("a load that began before a save can't turn the switch back, and a failed save does", async () => {
  jest.mocked(fetchSharing).mockResolvedValueOnce(OFF);
  const { result, rerender } = await renderHook(useSharingSettings);
  let answerLate = (_settings: SharingSettings) => {};
  jest.mocked(fetchSharing).mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  mockConnectivity.revision += 1;
  await rerender(undefined);
  expect(fetchSharing).toHaveBeenCalledTimes(2);

  jest.mocked(setSharing).mockResolvedValueOnce({ ...OFF, publicSleep: true, rewarded: 0 });
  await act(async () => result.current.save({ publicSleep: true }));
  await act(async () => answerLate(OFF));
  expect(result.current.publicSleep).toBe(true);

  jest.mocked(setSharing).mockRejectedValueOnce(new Error("down"));
  await act(async () => result.current.save({ publicSleep: false }));
  expect(result.current).toMatchObject({ publicSleep: true, error: "socialSharingError" });

  jest.mocked(fetchSharing).mockResolvedValueOnce({ ...OFF, publicSleep: true });
  mockConnectivity.revision += 1;
  await act(async () => rerender(undefined));
  expect(result.current.error).toBeNull();
});
