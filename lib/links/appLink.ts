import { normalizeInviteCode } from "@/lib/account/inviteCode";
import { normalizeDormCode } from "@/lib/dorm/dormCode";
import { APP_LINK_ORIGIN } from "@/lib/http/appLinkOrigin";
import * as json from "@/lib/json/readers";

/** A link that leads to a friend's invite or to a dorm; `from` is the inviter's own code. */
export type AppLink = { kind: "invite"; code: string } | { kind: "dorm"; code: string; from: string | null };

const APP_LINK_HOST = new URL(APP_LINK_ORIGIN).hostname;
const LOCALE_SEGMENT = /^\/(?:en|zh-CN|zh-TW|ko|ja)(?=\/)/;
const REFERRER_KEY = "zevivu_link";

/** A link as it was stored. */
export const readAppLink: json.Reader<AppLink> = json.either(
  json.object({ kind: json.oneOf(["invite"]), code: json.string }),
  json.object({ kind: json.oneOf(["dorm"]), code: json.string, from: json.or(json.string, null) }),
);

/** Who passed a dorm link on plays no part. */
export function sameAppLink(a: AppLink | null, b: AppLink | null): boolean {
  return a !== null && b !== null && a.kind === b.kind && a.code === b.code;
}

export function inviteLink(code: string): string {
  return `${APP_LINK_ORIGIN}/i/${encodeURIComponent(code)}`;
}

function inviteFrom(value: string | null): AppLink | null {
  const code = normalizeInviteCode(value);
  return code === null ? null : { kind: "invite", code };
}

function dormFrom(value: string | null, inviter: string | null): AppLink | null {
  const code = normalizeDormCode(value);
  return code === null ? null : { kind: "dorm", code, from: normalizeInviteCode(inviter) };
}

function parseSchemeLink({ host, pathname, searchParams }: URL): AppLink | null {
  // zevivu://dorm/join and zevivu:///dorm/join name the same place.
  const path = `/${host}${pathname}`.replace(/\/+/g, "/").replace(/\/$/, "");
  if (path === "/dorm/join") return dormFrom(searchParams.get("code"), searchParams.get("from"));
  return path === "/invite" ? inviteFrom(searchParams.get("ref")) : null;
}

function parseWebLink({ pathname, searchParams }: URL): AppLink | null {
  const [, kind, code, ...rest] = pathname.replace(LOCALE_SEGMENT, "").replace(/\/$/, "").split("/");
  if (kind === undefined) return inviteFrom(searchParams.get("ref"));
  if (code === undefined || rest.length > 0) return null;
  if (kind === "i") return inviteFrom(decodeURIComponent(code));
  return kind === "d" ? dormFrom(decodeURIComponent(code), searchParams.get("from")) : null;
}

export function parseAppLink(text: string | null | undefined): AppLink | null {
  if (!text) return null;
  try {
    const url = new URL(text.trim());
    if (url.protocol === "zevivu:") return parseSchemeLink(url);
    const ours = url.hostname === APP_LINK_HOST || url.hostname === `www.${APP_LINK_HOST}`;
    return ours && /^https?:$/.test(url.protocol) ? parseWebLink(url) : null;
  } catch {
    return null;
  }
}

/** A pattern anchored at the end would take minutes over a long run of marks on the clipboard. */
function withoutClosingMarks(address: string): string {
  let end = address.length;
  while (end > 0 && "),.!?;:".includes(address.charAt(end - 1))) end -= 1;
  return address.slice(0, end);
}

/** The first link of ours in any text. */
export function findAppLink(text: string | null | undefined): AppLink | null {
  for (const [address] of text?.matchAll(/(?:https?|zevivu):\/\/[^\s"'<>，。！？、]+/gi) ?? []) {
    const link = parseAppLink(withoutClosingMarks(address));
    if (link) return link;
  }
  return null;
}

/** The link that the app store passed on from the page where the app was found. */
export function referrerAppLink(referrer: string | null): AppLink | null {
  const path = new URLSearchParams(referrer ?? "").get(REFERRER_KEY);
  return path?.startsWith("/") ? parseAppLink(APP_LINK_ORIGIN + path) : null;
}
