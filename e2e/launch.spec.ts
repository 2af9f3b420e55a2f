import type { Page } from "@playwright/test";

import { expect, test } from "./harness";
import { button, login } from "./steps";

/** Where the story stands, counted from 1. */
const part = (page: Page, number: number) => page.getByRole("progressbar", { name: `Part ${number} of 7` });
const radio = (page: Page, name: string) => page.getByRole("radio", { name });

/** The story goes on by itself only while somebody looks. */
async function show(page: Page, visibility: "hidden" | "visible") {
  await page.evaluate((state) => {
    Object.defineProperty(document, "visibilityState", { value: state, configurable: true });
    document.dispatchEvent(new Event("visibilitychange"));
  }, visibility);
}

test("the story tells itself up to the goal, waits there, and is never told again once it has ended", async ({
  page,
}) => {
  await page.clock.install();
  await page.goto("/");
  await expect(part(page, 1)).toBeVisible();
  await page.clock.fastForward(3600);
  await expect(part(page, 2)).toBeVisible();

  await show(page, "hidden");
  await page.clock.fastForward(60_000);
  await page.getByRole("button", { name: "Press and hold" }).hover();
  await show(page, "visible");
  await page.mouse.down();
  await expect(button(page, "Feel that? Slowing down is where good sleep begins")).toBeVisible();
  await page.clock.fastForward(10_000);
  await expect(part(page, 2)).toBeVisible();
  await page.mouse.up();

  await page.clock.fastForward(6000);
  await expect(part(page, 3)).toBeVisible();
  await page.clock.fastForward(6500);
  await expect(part(page, 4)).toBeVisible();
  await page.clock.fastForward(60_000);
  await show(page, "hidden");
  await radio(page, "Sleep more quietly").click();
  await radio(page, "Radad").click();
  await button(page, "Tap to continue").click();
  await expect(page.getByText("Goal: Sleep more quietly")).toBeVisible();

  // Closed before the end, it begins anew with the companion that was picked.
  await page.reload();
  await expect(part(page, 1)).toBeVisible();
  await button(page, "Tap to continue").click();
  await button(page, "Skip").click();
  await expect(page.getByText("Start with “Fall asleep sooner”")).toBeVisible();
  await button(page, "Start tonight").click();
  await expect(login(page)).toBeVisible();
  await page.reload();
  await expect(login(page)).toBeVisible();
  await button(page, "Continue as guest").click();
  await expect(page).toHaveURL(/\/buddy$/);
});

test("with the keyboard alone and without motion, six pats let the companion grow", async ({ page }) => {
  await page.emulateMedia({ reducedMotion: "reduce" });
  await page.goto("/");
  await show(page, "hidden");
  await button(page, "Tap to continue").press("Enter");
  await page.getByRole("button", { name: "Press and hold" }).focus();
  await page.keyboard.down("Space");
  await expect(button(page, "Feel that? Slowing down is where good sleep begins")).toBeVisible();
  await page.keyboard.up("Space");
  await button(page, "Tap to continue").press("Enter");
  await expect(page.getByLabel("92% quiet time")).toBeVisible();
  await button(page, "Tap to continue").press("Enter");
  await radio(page, "Fall asleep sooner").press("Space");

  const pet = button(page, "Pat your Sleep Pet");
  for (let pat = 0; pat < 5; pat += 1) await pet.press("Enter");
  await expect(page.getByRole("progressbar", { name: "Good-night meter · 88%" })).toBeVisible();
  await pet.press("Enter");
  // It stands in the page, and is said once more for those who only listen.
  await expect(page.getByText("Level up · Lv.2")).toHaveCount(2);
});
