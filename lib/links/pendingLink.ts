import { rememberInviteCode } from "@/lib/account/pendingInvite";
import { accountDataOpen } from "@/lib/app/accountData";
import type { Href } from "@/lib/app/navigation";
import * as json from "@/lib/json/readers";
import { createListeners } from "@/lib/store/observable";
import { createSerialQueue } from "@/lib/store/serialQueue";
import { DAY } from "@/lib/time/durations";
import { keyValueStore } from "@/native/keyValueStore";

import { type AppLink, readAppLink } from "./appLink";

type LinkSource = "link" | "referrer" | "clipboard";

/** A link that waits until the app can follow it. */
export type PendingLink = { link: AppLink; source: LinkSource; at: string };

const PENDING_LINK_KEY = "zevivu.pendingLink.v1";
const PENDING_LINK_MAX_AGE_MS = 7 * DAY;
const CLOCK_SLACK_MS = 60_000;

const listeners = createListeners();
/** A save between the read and the removal of a take would be lost. */
const slot = createSerialQueue();

async function keepInviteCode(code: string): Promise<void> {
  try {
    await rememberInviteCode(code);
  } catch {
    // A link that opens the app comes while account data is still shut: its code waits, for nobody can
    // sign in before that either.
    accountDataOpen()
      .then(() => rememberInviteCode(code))
      .catch(() => undefined);
  }
}

/** Takes the place of an earlier link that was not followed yet; never fails. */
export async function savePendingLink(link: AppLink, source: LinkSource, time = new Date()): Promise<void> {
  if (link.kind === "invite") await keepInviteCode(link.code);
  const pending: PendingLink = { link, source, at: time.toISOString() };
  await slot.run(() => keyValueStore.setItem(PENDING_LINK_KEY, JSON.stringify(pending))).catch(() => undefined);
  listeners.notify();
}

const readPendingLink = json.object<PendingLink>({
  link: readAppLink,
  source: json.oneOf(["link", "referrer", "clipboard"]),
  at: json.instant,
});

export function parsePendingLink(text: string | null, now = Date.now()): PendingLink | null {
  const pending = json.parseOr(text, readPendingLink, null);
  if (!pending) return null;
  const age = now - Date.parse(pending.at);
  return age <= PENDING_LINK_MAX_AGE_MS && age >= -CLOCK_SLACK_MS ? pending : null;
}

/** Gives each saved link once. */
export async function takePendingLink(): Promise<PendingLink | null> {
  try {
    return await slot.run(async () => {
      const text = await keyValueStore.getItem(PENDING_LINK_KEY);
      if (text !== null) await keyValueStore.removeItem(PENDING_LINK_KEY);
      return parsePendingLink(text);
    });
  } catch {
    return null;
  }
}

/** Puts back a link that was taken and could not be followed, unless a newer one waits; never fails. */
export async function restorePendingLink(pending: PendingLink): Promise<void> {
  const restore = async () => {
    if (await keyValueStore.getItem(PENDING_LINK_KEY)) return;
    await keyValueStore.setItem(PENDING_LINK_KEY, JSON.stringify(pending));
  };
  await slot.run(restore).catch(() => undefined);
  listeners.notify();
}

/** Hears of every link that is saved. */
export const onPendingLink = listeners.subscribe;

export function appLinkRoute(link: AppLink): Href {
  if (link.kind === "invite") return "/invite";
  const { code, from } = link;
  return { pathname: "/dorm/join", params: from ? { code, from } : { code } };
}
