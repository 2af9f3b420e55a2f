import type { Locale } from "@/i18n/locale";
import { api } from "@/lib/http/api";
import * as json from "@/lib/json/readers";

import { EMAIL_CONSENT_VERSION, EMAIL_STATUSES, type EmailChange, type EmailPreferences } from "./emailPreferences";

/** Tells the server's e-mail side that the account is in use, and in which language. */
export function reportEmailActivity(token: string, locale: Locale, signal: AbortSignal): Promise<unknown> {
  return api("/email/activity", { method: "POST", token, body: { locale }, signal });
}

const readPreferences = json.object<EmailPreferences>({
  status: json.oneOf(EMAIL_STATUSES),
  address: json.either(
    json.string,
    json.guarded((value) => value === null),
  ),
  verified: json.boolean,
  blocked: json.boolean,
});

export function getEmailPreferences(token: string, signal: AbortSignal): Promise<EmailPreferences> {
  return api("/email/preferences", { token, signal }).then(readPreferences);
}

export function updateEmailPreferences(token: string, enabled: boolean, signal: AbortSignal): Promise<EmailChange> {
  const body = enabled ? { enabled, consentVersion: EMAIL_CONSENT_VERSION } : { enabled };
  const expected: EmailChange[] = enabled ? ["confirmation_pending", "subscribed"] : ["unsubscribed"];
  return api("/email/preferences", { method: "POST", token, body, signal }).then(
    json.field("status", json.oneOf(expected)),
  );
}
