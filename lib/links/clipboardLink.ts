import * as json from "@/lib/json/readers";
import { clipboard } from "@/native/clipboard";
import type { ClipboardProbe } from "@/native/clipboard/types";
import { keyValueStore } from "@/native/keyValueStore";

import { type AppLink, findAppLink, readAppLink, sameAppLink } from "./appLink";

const CLIPBOARD_SEEN_KEY = "zevivu.clipboardLink.seen.v1";
const CLIPBOARD_PROBE_KEY = "zevivu.clipboardLink.probe.v1";

const stored = (key: string) => keyValueStore.getItem(key).catch(() => null);
const store = (key: string, text: string) => keyValueStore.setItem(key, text).catch(() => undefined);

function probeClipboard(): Promise<ClipboardProbe> {
  return clipboard.probe().catch(() => ({ id: null, mayHaveLink: false }));
}

async function clipboardLinkSeen(link: AppLink): Promise<boolean> {
  return sameAppLink(link, json.parseOr(await stored(CLIPBOARD_SEEN_KEY), readAppLink, null));
}

function markClipboardLinkSeen(link: AppLink): Promise<void> {
  return store(CLIPBOARD_SEEN_KEY, JSON.stringify(link));
}

/** A link on the clipboard that wasn't taken before. The text is read only when `wanted` says yes. */
export async function takeClipboardLink(wanted = async () => true): Promise<AppLink | null> {
  const { id, mayHaveLink } = await probeClipboard();
  if (id) {
    if (id === (await stored(CLIPBOARD_PROBE_KEY))) return null;
    await store(CLIPBOARD_PROBE_KEY, id);
  }
  if (!mayHaveLink || !(await wanted())) return null;
  const link = findAppLink(await clipboard.readText().catch(() => null));
  if (!link || (await clipboardLinkSeen(link))) return null;
  await markClipboardLinkSeen(link);
  return link;
}
