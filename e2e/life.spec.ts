import type { Page } from "@playwright/test";

import { HOUR } from "../lib/time/durations";
import { expect, test } from "./harness";
import { button, openAs, passTime, recordNight } from "./steps";

test.use({ now: "2026-03-04T09:00" });

const tap = (page: Page, name: string | RegExp) => page.getByRole("button", { name }).click();
const stored = (page: Page) => page.evaluate(() => JSON.stringify(localStorage));

test("a day is planned, ticked off, found in the report, and wiped with its notices", async ({
  page,
  server,
  look,
}) => {
  await page.addInitScript(() => Object.defineProperty(Notification, "permission", { get: () => "granted" }));
  await openAs(page, server, "guest", "/my-plan");
  await tap(page, "Let AI plan your day");
  for (const answer of ["Slow to fall asleep", "Build muscle", "+2 kg", "Female"]) await button(page, answer).click();
  await look(page, "chat");
  await tap(page, "Plan my day");
  await tap(page, "Adjust plan");
  await tap(page, "Edit 08:00 Coffee");
  await button(page, "15 min later").click();
  await button(page, "More").click();
  await look(page, "editor");
  await button(page, "Done").click();
  await expect(page.getByText("AI plan", { exact: false }).first()).toContainText("✨");
  await tap(page, "Save as my plan");
  await expect(page.getByText("Saved. You will find it in My plan.")).toBeVisible();

  await page.goto("/my-plan?goal=slow_onset&at=1");
  await page.getByRole("switch", { name: "Butler reminders" }).click();
  await expect.poll(() => stored(page)).toContain("zevivu.butler.2026-03-04T13:00.caffeine_cutoff");
  await look(page, "deck");
  await page.getByRole("checkbox", { name: /08:15.*Coffee/ }).click();
  await button(page, "15 min earlier").scrollIntoViewIfNeeded();
  await look(page, "checklist");
  await button(page, "Done").click();
  await expect(page.getByText(/Done 09:0\d · 2 cups/)).toBeVisible();
  await page.goto("/life-plan");
  await expect(page.getByText("Today ≈ 190 mg")).toBeVisible();

  await passTime(server, 22 * HOUR, page);
  await recordNight(page);
  await page.goto(`/history/${new URL(page.url()).searchParams.get("id")}`);
  await page.getByText("outside the 8 h window").scrollIntoViewIfNeeded();
  await look(page, "factors");
  await expect(page.getByText("✓ In my day plan")).toHaveCount(2);
  await page.getByRole("button", { name: "Add to my day" }).first().click();
  await expect(page.getByText("✓ In my day plan")).toHaveCount(3);
  await look(page, "next day");

  await page.goto("/account-data");
  await button(page, "Clear local data").click();
  await page.getByRole("dialog").getByRole("button", { name: "Clear local data" }).click();
  await expect(page.getByText("Local Zevivu data cleared.")).toBeVisible();
  await expect.poll(() => stored(page)).not.toMatch(/zevivu\.(butler|life|caffeine)/);
});
