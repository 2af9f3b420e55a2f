import path from "node:path";
import { parseArgs } from "node:util";

import { type Browser, chromium, type Page } from "@playwright/test";

import { shoot, type Shot, showWholePage, writeContactSheet } from "../e2e/contactSheet";
import { visibleFlaws } from "../e2e/flaws";
import { openAs } from "../e2e/steps";
import config from "../playwright.config";
import type { StandInServer } from "../server/http";
import { livedIn } from "../server/seeds/livedIn";
import { startStandIn } from "../server/standIn";
import { WEB_BUILD } from "./build";
import { findChromium } from "./chromium";

const USAGE = `npm run look -- PATH... [--who Mina,Jonas,guest] [--widths 320,390,1024] [--schemes light,dark]
  [--languages en,ja] [--views 320,390:dark:ja:guest] [--still] [--tall] [--tap TEXT]... [--store KEY=VALUE]...
  [--now 2026-03-04T21:00] [--wait MS] [--out NAME]`;

const { values: asked, positionals: paths } = parseArgs({
  allowPositionals: true,
  options: {
    who: { type: "string", default: "Mina" },
    widths: { type: "string", default: "390" },
    schemes: { type: "string", default: "light" },
    languages: { type: "string", default: "en" },
    /** Chosen views, in place of every combination. */
    views: { type: "string" },
    /** With reduced motion. */
    still: { type: "boolean", default: false },
    tall: { type: "boolean", default: false },
    tap: { type: "string", multiple: true, default: [] },
    store: { type: "string", multiple: true, default: [] },
    now: { type: "string" },
    wait: { type: "string", default: "900" },
    out: { type: "string", default: "sheet" },
  },
});

/**
 * One way to see every address. In --views it is written width:scheme:language:who.
 */
type View = { width: number; scheme: string; language: string; who: string };

/** At 844 a phone is held sideways. */
const HEIGHTS: Record<number, number> = { 320: 568, 844: 390, 1024: 768 };

/**
 * Without --views, every width is combined with every scheme, language and person: two widths and
 * two schemes give four views. Parts left out or empty in a chosen view fall back, so "390:dark"
 * is shown in English.
 */
function views(): View[] {
  const combine = (starts: string[], list: string) =>
    starts.flatMap((start) => list.split(",").map((one) => `${start}:${one}`));
  const names =
    asked.views?.split(",") ?? [asked.schemes, asked.languages, asked.who].reduce(combine, asked.widths.split(","));
  return names.map((name) => {
    const [width, scheme, language, who] = name.split(":");
    return { width: Number(width), scheme: scheme || "light", language: language || "en", who: who || asked.who };
  });
}

async function settle(page: Page): Promise<void> {
  // A page that keeps loading is taken as it is after 8 seconds.
  await page.waitForLoadState("networkidle", { timeout: 8_000 }).catch(() => undefined);
  await page.waitForTimeout(Number(asked.wait));
}

async function tap(page: Page, text: string): Promise<void> {
  // Matches a label or a text that can be seen; of several, the last in the page is tapped.
  const target = page.getByLabel(text).or(page.getByText(text)).filter({ visible: true });
  await target.last().click({ timeout: 4_000 });
  await settle(page);
}

async function lookAt(
  browser: Browser,
  server: StandInServer,
  { width, scheme, language, who }: View,
): Promise<Shot[]> {
  // A width without a height of its own gets 844.
  const viewport = { width, height: HEIGHTS[width] ?? 844 };
  const { locale, timezoneId, permissions } = config.use ?? {};
  const reducedMotion = asked.still ? "reduce" : "no-preference";
  const page = await browser.newPage({ baseURL: server.url, viewport, locale, timezoneId, permissions, reducedMotion });
  // Entries from --store come last, so they can replace the two above. They are split at the first
  // "=" only: "a=b=c" stores "b=c" under "a".
  const stored = {
    "zevivu.appearance.v2": scheme,
    "zevivu.language.v1": language,
    ...Object.fromEntries(asked.store.map((entry) => entry.split(/=(.*)/s))),
  };
  const shots: Shot[] = [];
  // Shared with the listeners below, which outlive a single address: it tells which one a flaw
  // belongs to.
  let caption = "";
  const report = (flaw: string) => console.log(`${caption}: ${flaw.split("\n")[0]}`);
  page.on("pageerror", (error) => report(`throws ${error.message}`));
  page.on("response", (reply) => {
    const { pathname } = new URL(reply.url());
    if (reply.status() >= 400) report(`${reply.status()} from ${pathname}`);
  });
  for (const address of paths) {
    caption = `${address} ${width} ${scheme} ${language} ${who}`;
    // Each address starts at the view's own size, whatever was done to the page before.
    await page.setViewportSize(viewport);
    // Only the first address is opened with the person and the stored values; the others follow in
    // the same page.
    await (shots.length === 0 ? openAs(page, server, who, address, stored) : page.goto(address));
    await settle(page);
    // A text that can't be tapped is reported, and the picture is taken all the same.
    for (const text of asked.tap) await tap(page, text).catch(() => report(`has no "${text}" to tap`));
    if (asked.tall) await showWholePage(page).then(() => settle(page));
    (await visibleFlaws(page)).forEach(report);
    // Exactly one picture for each address, in order: main finds them by their place.
    shots.push(await shoot(page, caption));
  }
  await page.close();
  return shots;
}

/** Shows screens of the built page as the lived-in world fills them. */
async function main() {
  if (paths.length === 0) throw new Error(USAGE);
  const server = await startStandIn(livedIn, { site: path.resolve(WEB_BUILD), now: asked.now });
  const browser = await chromium.launch({ ...config.use?.launchOptions, executablePath: await findChromium() });
  try {
    const byView: Shot[][] = [];
    for (const view of views()) byView.push(await lookAt(browser, server, view));
    // Turns the order around, so that all views of one address stand together: with two addresses
    // and three views, the first three pictures show the first address.
    const byPath = paths.flatMap((_, place) => byView.flatMap((shots) => shots[place] ?? []));
    console.log(await writeContactSheet(browser, asked.out, byPath));
  } finally {
    await browser.close();
    await server.close();
  }
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
