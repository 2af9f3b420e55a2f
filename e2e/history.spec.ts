import type { Page } from "@playwright/test";

import { nightsOf } from "../server/accountNights";
import { accountNamed } from "../server/world";
import { expect, test } from "./harness";
import { button, openAs } from "./steps";
import { walkerOf } from "./walker";

test.use({ seed: "livedIn", now: "2026-03-06T09:00" });

const rows = (page: Page) => page.getByRole("button", { name: /^\w+day, \w+ \d+, \d\d:\d\d – / });
const tab = (page: Page, name: string) => page.getByRole("tab", { name });

test("Mina pages through weeks, months and years, down to one night's details", async ({ page, server, look }) => {
  const { settles } = walkerOf(page);
  await openAs(page, server, "Mina", "/history");
  // Once the nights have come, their notice goes, and all below it moves up.
  expect(await settles()).toBe(true);
  await expect(page.getByText("Mar 2 – Mar 8")).toBeVisible();
  // Five nights and a nap.
  await expect(rows(page)).toHaveCount(6);
  await expect(button(page, "Next week")).toBeDisabled();
  await button(page, "Previous week").click();
  await expect(rows(page)).toHaveCount(7);

  await tab(page, "Monthly").click();
  await button(page, "Previous month").click();
  await tab(page, "Time asleep").click();
  await expect(page.getByRole("img", { name: "February 2026, Average sleep" })).toBeVisible();
  await look(page, "month");

  await tab(page, "Yearly").click();
  await button(page, "Previous year").click();
  const year = nightsOf(accountNamed(server.world, "Mina")).filter(({ endedAt }) => endedAt.startsWith("2025"));
  await expect(page.getByText(`${year.length} nights recorded`).first()).toBeVisible();
  await expect(rows(page)).toHaveCount(20);
  // What lies below the fold follows in a moment, with a new stack of cards.
  await expect(rows(page).first()).toHaveAccessibleName(/day, December \d+, /);
  await look(page, "year");
  await page.getByText("Month by month").evaluate((title) => title.scrollIntoView());
  await button(page, "Show all 4 cards").click();
  await look(page, "cards");
  await page.getByText("Sound marks per night").scrollIntoViewIfNeeded();
  await look(page, "more cards");
  await expect(rows(page)).toHaveCount(20);
  await rows(page).last().scrollIntoViewIfNeeded();
  await expect(rows(page)).toHaveCount(40);
  await button(page, "Next year").click();
  await expect(rows(page)).toHaveCount(20);

  // Only its totals came from the server.
  await rows(page).last().click();
  await page
    .getByRole("button", { name: /^Show all \d cards$/ })
    .last()
    .click();
  await page.getByRole("button", { name: /details/i }).click();
  await expect(page.getByText("Session Start")).toBeVisible();
  await expect(page.getByText("Only this night's totals").last()).toBeVisible();
  await expect(page.getByText("No disruptions this night.")).toBeHidden();
  await look(page, "details");
});

test("without nights and without highlights, a link to a clip ends in the empty history", async ({ page, server }) => {
  await openAs(page, server, "guest", "/highlight/any");
  await expect(page).toHaveURL(/\/history$/);
  await expect(page.getByText("0 nights recorded").first()).toBeVisible();
  await expect(page.getByText("No saved night yet")).toBeVisible();
  await button(page, "View an example review").click();
  await expect(page).toHaveURL(/weekly-review\?example=1/);
});
