import { accountDataOperation } from "@/lib/app/accountData";
import { normalizeInviteCode } from "@/lib/challenge/rewardRules";
import { APP_LINK_ORIGIN, inviteLink } from "@/lib/links/appLink";
import { keyValueStore } from "@/native/keyValueStore";

const INVITE_KEY = "zevivu.invite";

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

/** Keeps a friend's code until this device makes an account; null when it is no code. */
export async function rememberInviteCode(value: unknown): Promise<string | null> {
  const code = normalizeInviteCode(value);
  if (code !== null) await accountDataOperation(() => keyValueStore.setItem(INVITE_KEY, code));
  return code;
}

/** The friend's code that goes with the next sign-in. */
export async function pendingInviteCode(): Promise<string | null> {
  return normalizeInviteCode(await keyValueStore.getItem(INVITE_KEY).catch(() => null));
}

export async function rememberInviteFromUrl(url: string | null): Promise<void> {
  await rememberInviteCode(inviteCodeFromUrl(url));
}
