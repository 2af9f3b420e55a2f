import { mkdir } from "node:fs/promises";
import path from "node:path";

import type { Browser, Page } from "@playwright/test";

import { escape } from "../server/page";

export type Shot = { caption: string; width: number; picture: Buffer };

const SHEET_WIDTH = 2000;
const TALLEST = 6000;

export async function shoot(page: Page, caption: string): Promise<Shot> {
  return { caption, width: page.viewportSize()?.width ?? 390, picture: await page.screenshot() };
}

/** Lengthens the window by what its main scroll view hides. */
export async function showWholePage(page: Page): Promise<void> {
  const size = page.viewportSize();
  const hidden = await page.evaluate(() => {
    const views = [...document.querySelectorAll("div")].filter(
      (view) => view.clientHeight > innerHeight / 3 && /auto|scroll/.test(getComputedStyle(view).overflowY),
    );
    return Math.max(0, ...views.map((view) => view.scrollHeight - view.clientHeight));
  });
  if (size && hidden > 0) await page.setViewportSize({ ...size, height: Math.min(size.height + hidden, TALLEST) });
}

/** Lays the shots side by side in `dist/look/<name>.png`, wide windows at half their size. */
export async function writeContactSheet(browser: Browser, name: string, shots: readonly Shot[]): Promise<string> {
  const figures = shots.map(
    ({ caption, width, picture }) => `<figure style="margin: 0; width: ${width > 700 ? width / 2 : width}px">
      <figcaption>${escape(caption)}</figcaption>
      <img width="100%" src="data:image/png;base64,${picture.toString("base64")}"></figure>`,
  );
  const file = path.resolve("dist/look", `${name}.png`);
  await mkdir(path.dirname(file), { recursive: true });
  const page = await browser.newPage({ viewport: { width: SHEET_WIDTH, height: 600 } });
  await page.setContent(`<body style="margin: 0"><main style="display: inline-flex; flex-wrap: wrap; gap: 8px;
    padding: 8px; background: #666; color: white; font: 13px sans-serif">${figures.join("")}</main>`);
  await page.locator("main").screenshot({ path: file });
  await page.close();
  return file;
}
