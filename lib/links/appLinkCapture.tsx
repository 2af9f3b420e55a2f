import * as Linking from "expo-linking";
import { useEffect } from "react";

import { getInstallReferrer } from "@/lib/http/installSource";
import { keyValueStore } from "@/native/keyValueStore";

import { type AppLink, parseAppLink, referrerAppLink } from "./appLink";
import { takeClipboardLink } from "./clipboardLink";
import { savePendingLink } from "./pendingLink";

const DEFERRED_CHECKED_KEY = "zevivu.deferredLink.checked.v1";

/** The link that led to the install; looked for once, and not at all when a link opened the app. */
async function deferredLink(openedByLink: boolean): Promise<AppLink | null> {
  if (await keyValueStore.getItem(DEFERRED_CHECKED_KEY)) return null;
  await keyValueStore.setItem(DEFERRED_CHECKED_KEY, new Date().toISOString());
  if (openedByLink) return null;
  return referrerAppLink(await getInstallReferrer()) ?? takeClipboardLink();
}

/** Mounted outside all providers, from the first frame on, so that no link that opens the app is lost. */
export function AppLinkCapture() {
  useEffect(() => {
    let active = true;
    const capture = (address: string | null) => {
      const link = parseAppLink(address);
      if (link && active) void savePendingLink(link, "link");
      return link !== null;
    };
    const start = async () => {
      const openedByLink = capture(await Linking.getInitialURL().catch(() => null));
      const deferred = await deferredLink(openedByLink);
      if (deferred && active) await savePendingLink(deferred, "referrer");
    };
    const events = Linking.addEventListener("url", ({ url }) => capture(url));
    // What can't be looked up now is looked up at the next start.
    start().catch(() => undefined);
    return () => {
      active = false;
      events.remove();
    };
  }, []);
  return null;
}
