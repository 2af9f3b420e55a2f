import { APP_LINK_ORIGIN } from "@/lib/http/appLinkOrigin";

/** Opens the join screen; `from` is the inviter's personal invite code. */
export function dormJoinLink(code: string, from?: string | null): string {
  return `${APP_LINK_ORIGIN}/d/${encodeURIComponent(code)}${from ? `?from=${encodeURIComponent(from)}` : ""}`;
}
