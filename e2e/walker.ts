import { expect, type Page, type Request } from "@playwright/test";
import type Axe from "axe-core";

declare const axe: typeof Axe;
declare const deskSwap: (address: string) => void;

const SETTLE_TIMEOUT_MS = 15_000;

/** A progress bar without a value is a spinner or a skeleton. */
const SPINNER = '[role="progressbar"]:not([aria-valuenow], [aria-valuetext])';

/** The text of the page once it has been drawn and React has nothing left to do; null while something spins. */
function restingText(page: Page): Promise<string | null> {
  return page.evaluate(async (spinner) => {
    await new Promise(requestAnimationFrame);
    await new Promise((idle) => requestIdleCallback(idle, { timeout: 500 }));
    const spins = [...document.querySelectorAll(spinner)].some((node) => node.checkVisibility());
    return spins ? null : document.body.innerText.trim();
  }, SPINNER);
}

/** Goes from screen to screen inside the running app, which costs a fraction of loading it again. */
export function walkerOf(page: Page) {
  const running = new Set<Request>();
  page.on("request", (request) => running.add(request));
  page.on("requestfinished", (request) => running.delete(request));
  page.on("requestfailed", (request) => running.delete(request));

  /** False when the screen stays blank, keeps spinning or keeps loading. */
  async function settles(): Promise<boolean> {
    let before: string | null = null;
    const rests = async () => {
      const last = before;
      const text = await restingText(page);
      before = running.size === 0 ? text : null;
      return Boolean(before) && before === last;
    };
    const rested = expect.poll(rests, { timeout: SETTLE_TIMEOUT_MS, intervals: [30, 30, 100] }).toBe(true);
    return rested.then(
      () => true,
      () => false,
    );
  }

  async function go(address: string): Promise<void> {
    await page.evaluate((to) => deskSwap(to), address);
  }

  return { go, settles };
}

/**
 * What axe calls serious or critical, and headings that skip a level. Contrast is left out: the palette is given, and a
 * fade reads as a fault.
 */
export async function barriers(page: Page): Promise<string[]> {
  if (!(await page.evaluate(() => "axe" in window))) await page.addScriptTag({ path: require.resolve("axe-core") });
  return page.evaluate(async () => {
    const { violations } = await axe.run({
      runOnly: ["wcag2a", "wcag2aa", "wcag21a", "wcag21aa"],
      rules: { "color-contrast": { enabled: false }, "heading-order": { enabled: true } },
      resultTypes: ["violations"],
      selectors: false,
    });
    return violations
      .filter(({ id, impact }) => id === "heading-order" || impact === "serious" || impact === "critical")
      .map(
        ({ id, nodes }) =>
          `${id} (${nodes.length}): ${nodes[0]?.html.replace(/ (class|style)="[^"]*"/g, "").slice(0, 200)}`,
      );
  });
}
