import { accountDataOperation } from "@/lib/app/accountData";
import { keyValueStore } from "@/native/keyValueStore";

import { normalizeInviteCode } from "./inviteCode";

const INVITE_KEY = "zevivu.invite";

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
