import type { Locale } from "@/i18n/locale";
import { api } from "@/lib/http/api";

/** Tells the server's e-mail side that the account is in use, and in which language. */
export function reportEmailActivity(token: string, locale: Locale, signal: AbortSignal): Promise<unknown> {
  return api("/email/activity", { method: "POST", token, body: { locale }, signal });
}
