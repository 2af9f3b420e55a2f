import * as json from "@/lib/json/readers";
import type { SleepEvent } from "@/lib/night/types";
import { keyValueStore } from "@/native/keyValueStore";

const HIDDEN_KEY = "zevivu.highlight.hidden.v1";

type Clip = Pick<SleepEvent, "kind" | "startedAt">;

export function highlightKey(sessionId: string, { kind, startedAt }: Clip): string {
  return `event:${JSON.stringify([sessionId, kind, startedAt])}`;
}

/** An entry names a whole night or one clip. */
export function isHighlightHidden(list: readonly string[], sessionId: string, clip: Clip): boolean {
  return list.includes(sessionId) || list.includes(highlightKey(sessionId, clip));
}

export async function loadHiddenHighlights(): Promise<string[]> {
  const stored = await keyValueStore.getItem(HIDDEN_KEY).catch(() => null);
  return json.parseOr(stored ?? "[]", json.goodRows(json.string), []);
}
