import { act, renderHook } from "@testing-library/react";

import { getEmailPreferences, updateEmailPreferences } from "./api";
import type { EmailPreferences } from "./emailPreferences";
import { useEmailPreferences } from "./useEmailPreferences";

const EMAIL = "mina@example.com";
const LOST = new TypeError("Network request failed");
const NEVER: EmailPreferences = { status: "not_subscribed", address: null, verified: false, blocked: false };
const ASKED = { ...NEVER, address: EMAIL };
const MEMBER = { ...ASKED, status: "subscribed", verified: true } as const;

jest.mock("./api");
jest.mock("expo-router", () => ({ useIsFocused: () => true }));
jest.mock("@/lib/app/connectivity", () => {
  const connectivity = { online: true, active: true, revision: 0 };
  return { useConnectivity: () => connectivity };
});
jest.mock("@/lib/account/auth", () => {
  const auth = { ready: true, session: { token: "t", user: { id: "mina" } } };
  return { useAuth: () => auth };
});

const FAILED = "emailPreferencesFailed";
const next = jest.mocked(getEmailPreferences);

test.each([
  ["an opt-in", true, NEVER, ASKED, { error: null, notice: "emailConfirmationSent" }],
  [
    "an opt-out",
    false,
    MEMBER,
    { ...MEMBER, status: "unsubscribed" },
    { error: null, notice: "emailUnsubscribedNotice" },
  ],
  ["an opt-in that never arrived", true, NEVER, NEVER, { error: FAILED, notice: null }],
  ["an e-mail that was to be sent once more", true, ASKED, ASKED, { error: FAILED, notice: null }],
] as const)("%s without an answer shows what the server holds", async (_what, subscribe, before, after, shown) => {
  next.mockResolvedValueOnce(before).mockResolvedValueOnce(after);
  jest.mocked(updateEmailPreferences).mockRejectedValue(LOST);
  const { result } = renderHook(() => useEmailPreferences(EMAIL));
  await act(async () => undefined);
  await act(async () => result.current.update(subscribe));
  expect(result.current).toMatchObject(shown);
});

test("a failure is no longer told once a load shows that the change was made", async () => {
  next.mockResolvedValueOnce(NEVER).mockRejectedValueOnce(LOST).mockResolvedValueOnce(ASKED);
  jest.mocked(updateEmailPreferences).mockRejectedValue(LOST);
  const { result } = renderHook(() => useEmailPreferences(EMAIL));
  await act(async () => undefined);
  await act(async () => result.current.update(true));
  expect(result.current.error).toBe("networkError");
  await act(async () => result.current.refresh());
  expect(result.current).toMatchObject({ error: null, data: ASKED });
});
