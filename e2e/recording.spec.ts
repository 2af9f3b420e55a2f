import type { Page } from "@playwright/test";

import { expect, test } from "./harness";
import { button, openApp } from "./steps";

const HOURS = 7.5;

/** The next night began hours ago, so that it is a whole one after a few seconds. */
async function startSleep(page: Page) {
  await openApp(page, "/", { "desk.night-minutes": String(HOURS * 60) });
  await button(page, "Continue as guest").click();
  await button(page, "Start sleep").click();
  await expect(page).toHaveURL(/sleep$/);
  await button(page, "Start sleep").click();
}

const storedNights = (page: Page) =>
  page.evaluate(() => {
    const nights = JSON.parse(localStorage.getItem("zevivu.nights.v1") ?? "[]") as Record<string, unknown>[];
    const hours = (ms: unknown) => Math.round(Number(ms) / 360_000) / 10;
    return nights.map(({ recovered, durationMs }) => ({ recovered, hours: hours(durationMs) }));
  });

test("a night that the browser lost comes back once, with a question about its alarm", async ({ page, context }) => {
  await startSleep(page);
  await expect(page.getByText("Recording · alarm")).toBeVisible();
  await expect(page.getByText("16", { exact: true })).toBeVisible();
  await page.close();

  const again = await context.newPage();
  await again.goto("/");
  await expect(again.getByText("Your last sleep record was interrupted")).toBeVisible();
  await button(again, "Cancel alarm").click();
  expect(await storedNights(again)).toEqual([{ recovered: true, hours: HOURS }]);
  await again.reload();
  await expect(button(again, "Start sleep")).toBeVisible();
  await expect(again.getByText("Your last sleep record was interrupted")).toBeHidden();
  expect(await storedNights(again)).toHaveLength(1);
});

test("a second window doesn't record beside the first, nor take its night away", async ({ page, context }) => {
  await startSleep(page);
  await expect(page.getByText("Recording · alarm")).toBeVisible();
  const second = await context.newPage();
  await second.goto("/sleep");
  await button(second, "Start sleep").click();
  await expect(second.getByText("A sleep session is already running.")).toBeVisible();
  expect(await storedNights(second)).toEqual([]);
});

test.describe("without a microphone", () => {
  test.use({ permissions: [] });

  test("a refused microphone is said in one sentence", async ({ page }) => {
    await startSleep(page);
    await expect(page.getByRole("alert")).toHaveText("Allow microphone access in system settings to track sleep sounds.");
  });
});
