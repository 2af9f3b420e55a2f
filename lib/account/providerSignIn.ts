import type { Locale } from "@/i18n/locale";
import type { TranslationKey } from "@/i18n/translate";
import { AppError } from "@/lib/app/appError";
import * as json from "@/lib/json/readers";
import { authBrowser } from "@/native/authBrowser";

import { exchangeTicket, type Provider, startSignIn } from "./api";
import { readSession } from "./sessionStore";
import type { Session } from "./types";

/** A fresh proof of who somebody is; it deletes an account but never signs in. */
export type DeletionProof = { userId: string; proof: string };

const readProof = json.object<DeletionProof>({ userId: json.string, proof: json.nonEmptyString });

type Attempt = {
  locale: Locale;
  toolbarColor: string;
  /** May still be pending: the popup has to open synchronously, within the user's press. */
  inviteCode?: string | null | Promise<string | null>;
  purpose?: "account_deletion";
  token?: string;
};

const TEXTS: Record<Provider, { unavailable: TranslationKey; notCompleted: TranslationKey }> = {
  google: { unavailable: "signInUnavailable", notCompleted: "googleSigninWasNotCompletedPleaseTryAgain" },
  apple: { unavailable: "appleSignInUnavailable", notCompleted: "appleSigninWasNotCompletedPleaseTryAgain" },
};

const CALLBACK_ERRORS = new Map<string, TranslationKey>([
  ["account_deletion_pending", "accountDeletionPending"],
  ["deletion_identity_mismatch", "accountDeletionIdentityMismatch"],
  ["deletion_not_found", "accountDeletionNotFound"],
]);

const LATE_LINK_MS = 3000;

let running = false;
let endedAt = -Infinity;

/** The link that ends an attempt can reach the router as well, even a moment later; it must not navigate. */
export function ownsCallbackLink(): boolean {
  return running || Date.now() - endedAt < LATE_LINK_MS;
}

/** The parts of the address that a sign-in ends on; built by hand, as not every URL parser knows the scheme. */
function callbackQuery(address: string): URLSearchParams {
  const parts = /^([a-z][a-z\d+.-]*):(?:\/\/([^/?#]*))?([^?#]*)(?:\?([^#]*))?(?:#(.*))?$/i.exec(address);
  if (!parts) throw new Error("The sign-in ended on no address.");
  const [, scheme = "", host, path, query, fragment] = parts;
  if (scheme.toLowerCase() !== "zevivu" || host !== "auth" || path !== "/callback" || fragment) {
    throw new AppError("unexpectedSigninCallback");
  }
  return new URLSearchParams(query);
}

/** The one-time ticket, or null when the user gave up. */
function readTicket(address: string, provider: Provider): string | null {
  const query = callbackQuery(address);
  const error = query.get("error");
  if (error === "cancelled") return null;
  if (error) throw new AppError(CALLBACK_ERRORS.get(error) ?? TEXTS[provider].notCompleted);
  const ticket = query.get("ticket");
  if (!ticket) throw new AppError(TEXTS[provider].notCompleted);
  return ticket;
}

/** One attempt at a time in the whole app; null means "not completed", which is no failure. */
async function authorizeProvider<T>(provider: Provider, attempt: Attempt, read: json.Reader<T>): Promise<T | null> {
  if (running) return null;
  running = true;
  const { locale, toolbarColor, purpose, token } = attempt;
  let page;
  try {
    page = authBrowser.open({ toolbarColor, private: provider === "apple" });
    const inviteCode = (await attempt.inviteCode) || undefined;
    const { authorizationUrl, exchangeSecret } = await startSignIn(provider, token, { purpose, locale, inviteCode });
    const address = await page.visit(authorizationUrl);
    const ticket = address === null ? null : readTicket(address, provider);
    if (ticket === null) return null;
    return await exchangeTicket(provider, ticket, exchangeSecret, read);
  } catch (failure) {
    throw failure instanceof AppError ? failure : new AppError(TEXTS[provider].unavailable);
  } finally {
    page?.close();
    running = false;
    endedAt = Date.now();
  }
}

type SignIn = (locale: Locale, toolbarColor: string, inviteCode: Attempt["inviteCode"]) => Promise<Session | null>;
type Verify = (locale: Locale, toolbarColor: string, token?: string) => Promise<DeletionProof | null>;

const signInWith =
  (provider: Provider): SignIn =>
  (locale, toolbarColor, inviteCode) =>
    authorizeProvider(provider, { locale, toolbarColor, inviteCode }, readSession);

const verifyWith =
  (provider: Provider): Verify =>
  (locale, toolbarColor, token) =>
    authorizeProvider(provider, { locale, toolbarColor, token, purpose: "account_deletion" }, readProof);

export const signInGoogle = signInWith("google");
export const signInApple = signInWith("apple");
export const verifyGoogleForDeletion = verifyWith("google");
export const verifyAppleForDeletion = verifyWith("apple");
