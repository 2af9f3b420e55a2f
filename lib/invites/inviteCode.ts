import { normalizeInviteCode } from "@/lib/account/inviteCode";
import { rememberInviteCode } from "@/lib/account/pendingInvite";
import { APP_LINK_ORIGIN } from "@/lib/http/appLinkOrigin";
import { inviteLink } from "@/lib/links/appLink";

export function referralUrl(code?: string | null): string {
  return code ? inviteLink(code) : `${APP_LINK_ORIGIN}/`;
}

/** Reads a link of any host; those that open the app go through `parseAppLink`. */
export function inviteCodeFromUrl(url: string | null): string | null {
  if (!url) return null;
  try {
    const { pathname, searchParams } = new URL(url);
    const segment = /^\/i\/([^/]+)\/?$/.exec(pathname)?.[1];
    return normalizeInviteCode(segment === undefined ? searchParams.get("ref") : decodeURIComponent(segment));
  } catch {
    return null;
  }
}

export async function rememberInviteFromUrl(url: string | null): Promise<void> {
  await rememberInviteCode(inviteCodeFromUrl(url));
}
