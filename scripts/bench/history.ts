import path from "node:path";

import type { Browser } from "@playwright/test";

import { button, openAs } from "../../e2e/steps";
import { keepNight } from "../../server/accountNights";
import { startStandIn } from "../../server/standIn";
import { addAccount } from "../../server/world";
import { cloudCopy, nightHistory } from "../../testing/sampleNights";
import { WEB_BUILD } from "../build";
import { slowDown } from "./frames";

const NIGHTS = 400;
const ROUNDS = 5;
/** The score counts up for this long after each change. */
const SETTLE_MS = 1_200;

/** Runs in the page: from a press to the end of the frame that shows its result. */
async function pressAndDraw(control: HTMLElement): Promise<number> {
  const began = performance.now();
  control.click();
  await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
  return performance.now() - began;
}

/** How long a step to the period before takes on a slow phone, in the page as it was last built. */
export async function measurePeriodChange(browser: Browser): Promise<{ name: string; ms: number }[]> {
  const server = await startStandIn(undefined, { site: path.resolve(WEB_BUILD) });
  const account = addAccount(server.world, { displayName: "Ada" });
  for (const night of nightHistory(new Date(), NIGHTS)) keepNight(server.world, account, cloudCopy(night));
  const page = await browser.newPage({ baseURL: server.url, viewport: { width: 390, height: 844 } });
  await openAs(page, server, "Ada", "/history", { "zevivu.nights.v1": "[]" });
  await page.waitForLoadState("networkidle");
  await slowDown(page);

  const changes = [];
  for (const name of ["Weekly", "Monthly", "Yearly"]) {
    await page.getByRole("tab", { name }).click();
    const times: number[] = [];
    for (let round = 0; round < ROUNDS; round++) {
      await page.waitForTimeout(SETTLE_MS);
      times.push(await button(page, round % 2 ? "Next night" : "Previous night").evaluate(pressAndDraw));
    }
    changes.push({ name, ms: Math.round(times.sort((a, b) => a - b)[Math.floor(ROUNDS / 2)] ?? NaN) });
  }
  await page.close();
  await server.close();
  return changes;
}
