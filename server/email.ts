import { randomUUID } from "node:crypto";

import { EMAIL_CONSENT_VERSION, type EmailChange, type EmailPreferences } from "@/lib/email/emailPreferences";
import * as json from "@/lib/json/readers";

import { checked, found } from "./body";
import { Refusal, type Route } from "./http";
import { escape, page } from "./page";
import { perAccount } from "./perAccount";
import { type Account, activeAccounts, type World } from "./world";

/** `code` is the secret of the confirmation link, for as long as that link counts. */
const subscriptionOf = perAccount((): { preferences: EmailPreferences; code: string | null } => ({
  preferences: { status: "not_subscribed", address: null, verified: false, blocked: false },
  code: null,
}));

/** The confirmations that a real server would have sent, and that nobody has opened yet. */
export function confirmationMails(world: World): { to: string; link: string }[] {
  return activeAccounts(world).flatMap((account) => {
    const { code } = subscriptionOf(account);
    return code ? [{ to: account.email, link: `/email/confirm/${code}` }] : [];
  });
}

function optIn(account: Account): EmailChange {
  const subscription = subscriptionOf(account);
  const { verified } = subscription.preferences;
  subscription.preferences.address = account.email;
  subscription.preferences.status = verified ? "subscribed" : "not_subscribed";
  subscription.code = verified ? null : randomUUID();
  return verified ? "subscribed" : "confirmation_pending";
}

function optOut(account: Account): EmailChange {
  const subscription = subscriptionOf(account);
  subscription.preferences.status = "unsubscribed";
  subscription.code = null;
  return "unsubscribed";
}

export const emailRoutes: Route[] = [
  // The call itself, seen in the log, is all that there is to it.
  { method: "POST", path: "/email/activity", answer: () => ({}) },
  {
    method: "GET",
    path: "/email/preferences",
    answer: (_call, _world, account) => subscriptionOf(account).preferences,
  },
  {
    method: "POST",
    path: "/email/preferences",
    answer({ body }, _world, account) {
      if (!checked(body.enabled, json.boolean)) return { status: optOut(account) };
      if (body.consentVersion !== EMAIL_CONSENT_VERSION) throw new Refusal(400, "email_consent_required");
      return { status: optIn(account) };
    },
  },
  {
    method: "GET",
    path: "/email/confirm/:code",
    open: true,
    answer({ params }, world) {
      const account = found(activeAccounts(world).find((one) => subscriptionOf(one).code === params.code));
      subscriptionOf(account).preferences.verified = true;
      optIn(account);
      return page("Subscribed", `<p>${escape(account.email)} is confirmed. You can go back to Zevivu.</p>`);
    },
  },
];
