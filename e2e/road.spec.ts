import { renameSync } from "node:fs";
import path from "node:path";

import type { Page } from "@playwright/test";

import config from "../playwright.config";
import { writeBedroomWav } from "../scripts/engine/bedroom";
import { expect, test } from "./harness";
import { button, calls, openApp, signIn, takeTour } from "./steps";

const BEDROOM = path.resolve("dist/bedroom.wav");
const browser = config.use?.launchOptions;

// The browser hears snores, a cough and some talk.
test.use({
  launchOptions: { ...browser, args: [...(browser?.args ?? []), `--use-file-for-fake-audio-capture=${BEDROOM}`] },
});

test.beforeAll(() => {
  // The other journey's browser may be opening it right now, and never finds half a file this way.
  const own = `${BEDROOM}.${process.pid}`;
  writeBedroomWav(own, 60);
  renameSync(own, BEDROOM);
});

/** The night began hours ago, so that it is a whole one after a few seconds. */
const beginInThePast = (page: Page) => page.evaluate(() => localStorage.setItem("desk.night-minutes", "450"));

const snores = async (page: Page) =>
  Number((await page.getByRole("img", { name: /^Snore/ }).getAttribute("aria-label"))?.replace(/\D/g, ""));

/** From home through a night, whose snores are counted as they come, to its summary. */
async function sleep(page: Page) {
  await beginInThePast(page);
  if (!page.url().endsWith("/sleep")) await button(page, "Start sleep").click();
  await expect(page).toHaveURL(/\/sleep$/);
  await button(page, "Start sleep").click();
  await expect(page.getByText("Recording · alarm")).toBeVisible();
  const before = await snores(page);
  await expect.poll(() => snores(page), { timeout: 30_000 }).toBeGreaterThan(before);
  await button(page, "End sleep").click();
  await button(page, "End and save").click();
  await expect(page).toHaveURL(/night-summary/);
}

test("the first evening and the first morning", async ({ page }) => {
  await page.goto("/");
  for (let beat = 0; beat < 3; beat++) await button(page, "Tap to continue").press("Enter");
  await page.getByRole("radio", { name: "Fall asleep sooner" }).click();
  await button(page, "Skip").click();
  await button(page, "Start tonight").click();
  await button(page, "Continue as guest").click();
  await page.getByRole("radio", { name: "Radad" }).click();
  await takeTour(page);

  await sleep(page);
  await page.getByRole("button", { name: /View full report/ }).click();
  await expect(page.getByText("Sleep report")).toBeVisible();
  const report = page.url();
  await page.reload();
  await expect(page).toHaveURL(report);
  await expect(page.getByText("Report data")).toBeVisible();
});

test("a signed-in person's night is on the server and in a second browser", async ({
  page,
  server,
  browser: chromium,
}) => {
  await openApp(page);
  await signIn(page, "Mina");
  await sleep(page);
  await expect.poll(() => calls(server, "PUT", "/nights").at(-1)?.status).toBe(200);

  const elsewhere = await chromium.newContext({ baseURL: server.url });
  const other = await elsewhere.newPage();
  await openApp(other);
  await signIn(other, "Mina");
  await expect(other.getByText("Last night", { exact: true })).toBeVisible();
  await expect(other.getByRole("button", { name: /View report/ })).toBeVisible();
  await elsewhere.close();
});
