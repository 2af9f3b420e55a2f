import type { Locator, Page } from "@playwright/test";

import { expect, test } from "./harness";
import { button, openApp } from "./steps";

const wheel = (page: Page, name: string) => page.getByRole("slider", { name, exact: true });

/** The middle of a wheel, where the chosen row stands. */
async function centre(control: Locator) {
  const box = await control.boundingBox();
  if (!box) throw new Error("The wheel isn't on the screen");
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/** Drags a wheel at an even speed and keeps it held. Time passes only here and in `runFor`. */
async function drag(page: Page, control: Locator, way: number, time: number) {
  const { x, y } = await centre(control);
  const start = y - way / 2;
  await page.mouse.move(x, start);
  await page.mouse.down();
  for (let step = 1; step <= 8; step += 1) {
    await page.clock.runFor(time / 8);
    await page.mouse.move(x, start + (way * step) / 8);
  }
}

// These journeys set the page's clock themselves.
test.use({ now: null });

test("the alarm's wheels spin, stop under a finger, stretch and settle, and the alarm is what they show", async ({
  page,
}) => {
  await page.clock.install({ time: new Date("2026-03-02T22:00:00") });
  await openApp(page, "/sleep", { "zevivu.guest.v1": "guest" });
  await page.getByRole("button", { name: /Tap to set time/ }).click();
  const hour = wheel(page, "Hour");
  const minute = wheel(page, "Minute");
  const halfDay = wheel(page, "AM or PM");
  await expect(hour).toHaveAttribute("aria-valuetext", "7");
  await page.clock.pauseAt(new Date("2026-03-02T22:10:00"));

  // One row, held still: nothing is chosen until the finger lets go.
  await drag(page, hour, -40, 400);
  await page.clock.runFor(200);
  await expect(hour).toHaveAttribute("aria-valuetext", "7");
  await page.mouse.up();
  await page.clock.runFor(600);
  await expect(hour).toHaveAttribute("aria-valuetext", "8");

  // Flung back past midnight, and caught on the way.
  await drag(page, hour, 120, 80);
  await page.mouse.up();
  await page.clock.runFor(300);
  await expect(hour).toHaveAttribute("aria-valuetext", "8");
  await page.mouse.down();
  await page.clock.runFor(1500);
  await expect(hour).toHaveAttribute("aria-valuetext", "8");
  await page.mouse.up();
  await page.clock.runFor(600);
  await expect(hour).toHaveAttribute("aria-valuetext", "10");
  await expect(halfDay).toHaveAttribute("aria-valuetext", "PM");

  // A row two below the centre comes up at a tap.
  const { x, y } = await centre(minute);
  await page.mouse.click(x, y + 70);
  await page.clock.runFor(600);
  await expect(minute).toHaveAttribute("aria-valuetext", "32");

  // Pulled beyond its end, a wheel springs back to it.
  await drag(page, halfDay, 160, 300);
  await page.mouse.up();
  await page.clock.runFor(800);
  await expect(halfDay).toHaveAttribute("aria-valuetext", "AM");

  await button(page, "Set time").click();
  await page.clock.runFor(600);
  await expect(page.getByRole("button", { name: /10:32 AM/ })).toBeVisible();
});
