import { ApiError } from "@/lib/app/appError";
import { api } from "@/lib/http/api";
import { authBrowser } from "@/native/authBrowser";

import { signInApple, signInGoogle, verifyAppleForDeletion } from "./providerSignIn";

jest.mock("@/lib/http/api", () => ({ api: jest.fn() }));
jest.mock("@/native/authBrowser", () => ({ authBrowser: { open: jest.fn() } }));

const server = jest.mocked(api);
const browser = jest.mocked(authBrowser.open);
const session = { token: "t", user: { id: "ada", email: "" } };

beforeEach(() => {
  server.mockReset();
  server.mockImplementation(async (path) =>
    path.endsWith("/start") ? { authorizationUrl: "https://id.example/", exchangeSecret: "s" } : session,
  );
});

const endOn = (address: string | null) => {
  const close = jest.fn();
  browser.mockReturnValue({ visit: async () => address, close });
  return close;
};

test.each([
  ["a ticket", "zevivu://auth/callback?ticket=one", session],
  ["a ticket beside an empty error", "zevivu://auth/callback?error=&ticket=one", session],
  ["a closed window", null, null],
  ["cancelled", "zevivu://auth/callback?error=cancelled", null],
  ["an error beside a ticket", "zevivu://auth/callback?error=deletion_not_found&ticket=one", "accountDeletionNotFound"],
  ["another error", "zevivu://auth/callback?error=denied", "googleSigninWasNotCompletedPleaseTryAgain"],
  [
    "an error named like a built-in",
    "zevivu://auth/callback?error=constructor",
    "googleSigninWasNotCompletedPleaseTryAgain",
  ],
  ["no ticket", "zevivu://auth/callback", "googleSigninWasNotCompletedPleaseTryAgain"],
  ["a fragment", "zevivu://auth/callback?ticket=one#x", "unexpectedSigninCallback"],
  ["another path", "zevivu://auth/other?ticket=one", "unexpectedSigninCallback"],
  ["another host", "zevivu://dorm/callback?ticket=one", "unexpectedSigninCallback"],
  ["no address", "callback", "signInUnavailable"],
])("a sign-in that ends on %s", async (_what, address, result) => {
  const close = endOn(address);
  const signIn = signInGoogle("en", "#000000", null);
  if (typeof result === "string") await expect(signIn).rejects.toMatchObject({ translationKey: result });
  else expect(await signIn).toEqual(result);
  expect(close).toHaveBeenCalledTimes(1);
});

test("the window opens within the press, before the invite code is known", async () => {
  endOn("zevivu://auth/callback?ticket=one");
  browser.mockClear();
  const signIn = signInApple("ja", "#000000", Promise.resolve("INVITE"));
  expect(browser).toHaveBeenCalledWith({ toolbarColor: "#000000", private: true });
  expect(await verifyAppleForDeletion("ja", "#000000")).toBeNull();
  await signIn;
  expect(browser).toHaveBeenCalledTimes(1);
  expect(server.mock.calls).toEqual([
    ["/auth/apple/start", expect.objectContaining({ body: { locale: "ja", inviteCode: "INVITE" } })],
    ["/auth/apple/exchange", { method: "POST", body: { ticket: "one", exchangeSecret: "s" } }],
  ]);
});

test.each([
  ["no network", new TypeError("Failed to fetch"), "appleSignInUnavailable"],
  ["a refusal", new ApiError(401, "account_deletion_pending"), "accountDeletionPending"],
])("a start that fails with %s frees the next attempt", async (_what, failure, translationKey) => {
  endOn("zevivu://auth/callback?ticket=one");
  server.mockRejectedValueOnce(failure);
  await expect(signInApple("en", "#000000", null)).rejects.toMatchObject({ translationKey });
  expect(await signInApple("en", "#000000", null)).toEqual(session);
});

test.each(["javascript:alert(1)//https://", " javascript:alert(1)", "data:text/html,x"])(
  "never opens %s",
  async (url) => {
    const visit = jest.fn(async () => null);
    browser.mockReturnValue({ visit, close: jest.fn() });
    server.mockResolvedValueOnce({ authorizationUrl: url, exchangeSecret: "s" });
    await expect(signInGoogle("en", "#000000", null)).rejects.toMatchObject({ translationKey: "signInUnavailable" });
    expect(visit).not.toHaveBeenCalled();
  },
);
