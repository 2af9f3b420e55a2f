import { Asset } from "expo-asset";
import { ctx as routes } from "expo-router/_ctx";

import type { Prefetch } from "./types";

const IDLE_WAIT_MS = 100;
const NIGHT_SCREEN = /_layout|sleep\.|night-summary/;

/** The browser shows a picture without asking the server as long as the page holds on to it. */
const heldPictures = new Map<string, HTMLImageElement>();

function idle(): Promise<unknown> {
  return new Promise((resolve) =>
    // Safari has no idle callbacks.
    "requestIdleCallback" in window ? requestIdleCallback(resolve, { timeout: IDLE_WAIT_MS }) : setTimeout(resolve),
  );
}

async function holdPicture(uri: string): Promise<void> {
  if (heldPictures.has(uri)) return;
  const picture = new Image();
  await new Promise((resolve, reject) => Object.assign(picture, { onload: resolve, onerror: reject, src: uri }));
  heldPictures.set(uri, picture);
}

export const prefetch: Prefetch | null = {
  async screens() {
    const files = routes.keys();
    for (const file of new Set([...files.filter((name) => NIGHT_SCREEN.test(name)), ...files])) {
      await idle();
      await routes(file);
    }
  },
  async pictures(sources) {
    await Promise.all(sources.map((source) => holdPicture(Asset.fromModule(source).uri)));
  },
};
