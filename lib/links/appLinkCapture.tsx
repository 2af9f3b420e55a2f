import * as Linking from "expo-linking";
import { useEffect } from "react";

import { getInstallReferrer } from "@/lib/http/installSource";
import { keyValueStore } from "@/native/keyValueStore";

import { type AppLink, parseAppLink, referrerAppLink } from "./appLink";
import { takeClipboardLink } from "./clipboardLink";
import { savePendingLink } from "./pendingLink";

const DEFERRED_CHECKED_KEY = "zevivu.deferredLink.checked.v1";

const endDeferredCheck = () => keyValueStore.setItem(DEFERRED_CHECKED_KEY, new Date().toISOString());

/** The link that led to the install; looked for once, and not at all when another link has opened the app. */
async function deferredLink(): Promise<AppLink | null> {
  if (await keyValueStore.getItem(DEFERRED_CHECKED_KEY)) return null;
  await endDeferredCheck();
  return referrerAppLink(await getInstallReferrer()) ?? takeClipboardLink();
}

/** Mounted outside all providers, from the first frame on, so that no link that opens the app is lost. */
export function AppLinkCapture() {
  useEffect(() => {
    let active = true;
    const capture = (address: string | null) => {
      const link = parseAppLink(address);
      if (link && active) {
        void savePendingLink(link, "link");
        endDeferredCheck().catch(() => undefined);
      }
      return link !== null;
    };
    const start = async () => {
      if (capture(await Linking.getInitialURL().catch(() => null))) return;
      const deferred = await deferredLink();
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
