import path from "node:path";

import type { Browser, Page } from "@playwright/test";

import { button, openAs } from "../../e2e/steps";
import type { StandInServer } from "../../server/http";
import { MINAS_DORM } from "../../server/seeds/dorms";
import { livedIn } from "../../server/seeds/livedIn";
import { startStandIn } from "../../server/standIn";
import { WEB_BUILD } from "../build";
import { type FrameTimes, slowDown, watchFrames } from "./frames";

type Scene = {
  name: string;
  open(page: Page, server: StandInServer): Promise<unknown>;
  /** The button that sets it moving, unless it moves by itself. */
  start?: string;
};

const WATCH_MS = 3_000;
/** Until the idle prefetch is over. */
const SETTLE_MS = 3_000;

const scenes: Scene[] = [
  { name: "story", open: (page) => page.goto("/") },
  { name: "dorm room", open: (page, server) => openAs(page, server, "Mina", `/dorm/${MINAS_DORM.id}`) },
  { name: "a box's opening", open: (page, server) => openAs(page, server, "Mina", "/ip-box"), start: "Open" },
];

/** Frame times of the liveliest screens on a slow phone, in the page as it was last built. */
export async function measureScenes(browser: Browser): Promise<FrameTimes[]> {
  const server = await startStandIn(livedIn, { site: path.resolve(WEB_BUILD) });
  const times: FrameTimes[] = [];
  for (const { name, open, start } of scenes) {
    const page = await browser.newPage({ baseURL: server.url, viewport: { width: 390, height: 844 } });
    await open(page, server);
    await page.waitForTimeout(SETTLE_MS);
    await slowDown(page);
    if (start) await button(page, start).first().click();
    times.push(await watchFrames(page, name, WATCH_MS));
    await page.close();
  }
  await server.close();
  return times;
}
