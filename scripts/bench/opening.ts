/*
 * Measures how long a web page takes from navigation until its main element can be pressed. Two
 * sites are built, then opened in turn, each time with a server and a browser context of their
 * own, so no cache or storage carries over. A script inside the page sets a performance mark, and
 * the code outside waits for that mark and reads its time.
 */
import path from "node:path";

import { type Browser } from "@playwright/test";

import { startStandIn } from "../../server/standIn";
import { quietHome } from "../../testing/quietHome";
import { buildWeb, exportApp, WEB_BUILD } from "../build";

export type Opening = { name: string; ms: number; kilobytes: number };

const ROUNDS = 7;
const EMPTY_APP = path.resolve(__dirname, "emptyApp");
const EMPTY_BUILD = path.resolve("dist/empty");

/** A person who has been here before, so that the first screen is the home tab. */
const RETURNING = {
  "zevivu.launch.seen.v1": "done",
  "zevivu.guest.v1": "guest",
  "zevivu.buddy": "rudu",
  ...quietHome("guest", Date.now()),
};

/** Opens the app and an empty one of the same stack in turn; the middle of several rounds counts. */
export async function measureOpening(browser: Browser): Promise<Opening[]> {
  // The awaits run one after the other, so the second build starts when the first has ended.
  const builds = [await buildWeb(), await exportApp("web", EMPTY_BUILD, {}, EMPTY_APP)];
  for (const build of builds) if (!build.ok) throw new Error(build.output);

  const apps = [
    { name: "Zevivu", site: path.resolve(WEB_BUILD), usable: '[aria-label="Start sleep"]' },
    { name: "empty app", site: EMPTY_BUILD, usable: "[role=heading]" },
  ];
  const rounds = apps.map((app) => ({ app, openings: [] as { ms: number; bytes: number }[] }));
  for (let round = 0; round < ROUNDS; round++) {
    // Taking turns spreads a slow spell of the machine over both apps.
    for (const { app, openings } of rounds) openings.push(await openOnce(browser, app.site, app.usable));
  }
  return rounds.map(({ app, openings }) => {
    // With 7 rounds this is index 3 after sorting by time. The bytes come from that same opening
    // and are not a middle of their own.
    const middle = openings.sort((a, b) => a.ms - b.ms)[Math.floor(ROUNDS / 2)] ?? { ms: NaN, bytes: NaN };
    return { name: app.name, ms: Math.round(middle.ms), kilobytes: Math.round(middle.bytes / 1024) };
  });
}

async function openOnce(browser: Browser, site: string, usable: string) {
  const server = await startStandIn(undefined, { site });
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  // Init scripts run before the page's own, so the stored values are there at the first read.
  await context.addInitScript((stored) => {
    for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
  }, RETURNING);
  const page = await context.newPage();
  let bytes = 0;
  page.on("response", (reply) => {
    // A reply without the header counts as 0 bytes.
    bytes += Number(reply.headers()["content-length"] ?? 0);
  });
  await page.addInitScript(markUsable, usable);
  await page.goto(server.url, { waitUntil: "commit" });
  // The result is undefined, and so the wait goes on, until the mark exists. Its startTime counts
  // from the start of the navigation.
  const marked = await page.waitForFunction(() => performance.getEntriesByName("usable")[0]?.startTime);
  const ms = (await marked.jsonValue()) ?? NaN;
  await context.close();
  await server.close();
  return { ms, bytes };
}

/** Runs in the page: marks the first frame in which a press in the middle of the element would reach it. */
function markUsable(selector: string) {
  void (async () => {
    for (;;) {
      await new Promise(requestAnimationFrame);
      const element = document.querySelector(selector);
      if (!element) continue;
      const { x, y, width, height } = element.getBoundingClientRect();
      // elementFromPoint gives the topmost element, or null outside the viewport, so a covering
      // layer keeps the loop going.
      if (element.contains(document.elementFromPoint(x + width / 2, y + height / 2))) return performance.mark("usable");
    }
  })();
}
