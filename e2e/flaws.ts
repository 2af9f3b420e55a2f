import type { Page } from "@playwright/test";

import { resources } from "../i18n/tables";

/** What shows on the page and never should: keys in place of their words, unfilled values, sideways scroll. */
export async function visibleFlaws(page: Page): Promise<string[]> {
  const { text, overhang } = await page.evaluate(() => {
    const labels = [...document.querySelectorAll("[aria-label]")].map((node) => node.getAttribute("aria-label"));
    return {
      text: [document.body.innerText, ...labels].join("\n"),
      overhang: document.documentElement.scrollWidth - innerWidth,
    };
  });
  const keys = text.match(/\b[a-z][a-z\d]*[A-Z]\w*/g)?.filter((word) => word in resources.en) ?? [];
  const unfilled = text.match(/\{\{\w+\}\}|\bundefined\b|\bNaN\b|Invalid Date|\[object Object\]/g) ?? [];
  const flaws = [...new Set([...keys, ...unfilled])].map((word) => `shows "${word}"`);
  return overhang > 0 ? [...flaws, `scrolls sideways by ${overhang} points`] : flaws;
}
