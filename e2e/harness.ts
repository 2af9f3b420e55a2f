import path from "node:path";

import { type Page, test as base } from "@playwright/test";

import type { StandInServer } from "../server/http";
import { type SeedName, seeds } from "../server/seeds/seeds";
import { startStandIn } from "../server/standIn";
import { EVENING } from "../testing/evening";
import { shoot, type Shot, writeContactSheet } from "./contactSheet";
import { visibleFlaws } from "./flaws";

const SETTLE_MS = 700;

type Journey = {
  /** The data that the journey starts from: `test.use({ seed: "twoPeople" })`. */
  seed: SeedName;
  /**
   * When it starts, for page and server: an evening, as home opens screens by itself in the morning.
   * With null the journey sets the page's clock itself.
   */
  now: string | null;
  /** A fresh server with the built app; its own address gives the journey its own storage, too. */
  server: StandInServer;
  /** A browser with a storage of its own, for a second person or a second device. */
  secondPage: Page;
  /** With `LOOK=1`, adds the page as it stands to this journey's sheet in `dist/look`; otherwise does nothing. */
  look: (page: Page, caption: string) => Promise<void>;
};

/** Clicks follow one another faster than any hand; the app would take two in one place for a double tap. */
function clickAsAPerson() {
  let pause = 0;
  addEventListener(
    "click",
    (click) => {
      if (click.detail === 1) pause += 1_000;
      Object.defineProperty(click, "timeStamp", { value: click.timeStamp + pause });
    },
    true,
  );
}

export const test = base.extend<Journey>({
  seed: ["empty", { option: true }],
  now: [EVENING, { option: true }],
  server: async ({ seed, now }, provide) => {
    const server = await startStandIn(seeds[seed], { site: path.resolve("dist/web"), now: now ?? undefined });
    await provide(server);
    await server.close();
  },
  context: async ({ context }, provide) => {
    await context.addInitScript(clickAsAPerson);
    await provide(context);
  },
  baseURL: async ({ server }, provide) => provide(server.url),
  secondPage: async ({ browser, server }, provide) => {
    const context = await browser.newContext({ baseURL: server.url });
    await context.addInitScript(clickAsAPerson);
    await provide(await context.newPage());
    await context.close();
  },
  look: async ({ browser }, provide, { title }) => {
    const shots: Shot[] = [];
    await provide(async (page, caption) => {
      if (!process.env.LOOK) return;
      await page.waitForTimeout(SETTLE_MS);
      for (const flaw of await visibleFlaws(page)) console.log(`${caption}: ${flaw}`);
      shots.push(await shoot(page, caption));
    });
    if (shots.length > 0) console.log(await writeContactSheet(browser, title.replace(/\W+/g, "-").slice(0, 60), shots));
  },
});

export { expect } from "@playwright/test";
