import { mkdir } from "node:fs/promises";
import path from "node:path";

import type { Browser, Page } from "@playwright/test";

import { escape } from "../server/page";

export type Shot = { caption: string; width: number; height: number; picture: Buffer };

const SHEET_WIDTH = 2000;
const COLUMN_HEIGHT = 1100;
const TALLEST = 4 * COLUMN_HEIGHT;

export async function shoot(page: Page, caption: string): Promise<Shot> {
  const { width = 0, height = 0 } = page.viewportSize() ?? {};
  return { caption, width, height, picture: await page.screenshot() };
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

/** Wide windows at half their size, long pages cut into columns. */
function figuresOf({ caption, width, height, picture }: Shot): string[] {
  const scale = width > 700 ? 0.5 : 1;
  return Array.from(
    { length: Math.ceil((height * scale) / COLUMN_HEIGHT) },
    (_, column) => `
    <figure style="margin: 0; width: ${width * scale}px">
      <figcaption>${column === 0 ? escape(caption) : "…"}</figcaption>
      <div style="max-height: ${COLUMN_HEIGHT}px; overflow: hidden">
        <img width="100%" style="margin-top: ${-column * COLUMN_HEIGHT}px" src="data:image/png;base64,${picture.toString("base64")}">
      </div>
    </figure>`,
  );
}

/** Lays the shots side by side in `dist/look/<name>.png`. */
export async function writeContactSheet(browser: Browser, name: string, shots: readonly Shot[]): Promise<string> {
  const figures = shots.flatMap(figuresOf);
  const file = path.resolve("dist/look", `${name}.png`);
  await mkdir(path.dirname(file), { recursive: true });
  const page = await browser.newPage({ viewport: { width: SHEET_WIDTH, height: 600 } });
  await page.setContent(`<body style="margin: 0"><main style="display: inline-flex; flex-wrap: wrap; gap: 8px;
    padding: 8px; background: #666; color: white; font: 13px sans-serif">${figures.join("")}</main>`);
  await page.locator("main").screenshot({ path: file });
  await page.close();
  return file;
}
