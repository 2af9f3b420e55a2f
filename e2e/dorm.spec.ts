import type { Page } from "@playwright/test";

import { DAY, HOUR } from "../lib/time/durations";
import { MINAS_DORM } from "../server/seeds/dorms";
import { foundDorm } from "./areaSteps";
import { expect, test } from "./harness";
import { savedPicture } from "./savedPicture";
import { button, calls, confirm, openAs, passTime, text, uploadNight } from "./steps";

test.use({ seed: "livedIn", now: "2026-03-04T21:00" });

const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });

test("Mina makes a dorm, Jonas moves in, and they sleep a season together", async ({
  page: mina,
  secondPage: jonas,
  server,
  look,
}) => {
  test.slow();
  await openAs(mina, server, "Mina", "/challenge?view=dorm");
  await text(mina, "Open dorm ›").click();
  // By key: the cards above it are still arriving, and would move it from under a pointer.
  await button(mina, "Leave dorm").press("Enter");
  await confirm(mina, "Leave dorm");
  const link = await foundDorm(mina);

  await openAs(jonas, server, "Jonas", link, { "desk.night-minutes": "480" });
  await expect(text(jonas, "1/9 beds taken")).toBeVisible();
  await look(jonas, "invited");
  await button(jonas, "Move in").click();
  await expect(text(jonas, "0/2 in bed")).toBeVisible();
  const dormUrl = jonas.url();
  await jonas.goto("/sleep");
  await button(jonas, "Start sleep").click();
  await expect.poll(() => calls(server, "POST", "/dorms/presence")).toHaveLength(1);

  await mina.reload();
  await expect(text(mina, "1/2 in bed")).toBeVisible();
  await button(mina, "Getting ready").click();
  await expect(text(mina, "2 of 2 are heading to bed")).toBeVisible();
  await look(mina, "Jonas in bed");
  // Held until it counts as a long press, however late a busy page notices.
  await mina.getByRole("button", { name: /^Jonas/ }).hover();
  await mina.mouse.down();
  await expect(text(mina, "To: Jonas")).toBeVisible();
  await mina.mouse.up();
  await button(mina, "🎉 You're doing great").click();
  await expect(text(mina, "2 left today")).toBeVisible();

  await button(jonas, "End sleep").click();
  await button(jonas, "End and save").click();
  await expect.poll(() => calls(server, "PUT", "/nights").length).toBeGreaterThan(0);
  await button(jonas, "Share to my dorm").click();
  await look(jonas, "captions");
  await button(jonas, "🎺 Snore concert").click();
  await expect(text(jonas, "Shared with your dorm today")).toBeVisible();
  await jonas.goto(dormUrl);
  await expect(text(jonas, "Mina → Jonas")).toBeVisible();
  await mina.reload();
  await expect(text(mina, "Jonas's night")).toBeVisible();

  await passTime(server, 12 * HOUR, mina, jonas);
  for (let day = 0; day < 5; day += 1) {
    if (day > 0) await passTime(server, DAY, mina, jonas);
    uploadNight(server, "Mina", "good", { score: 91, sleepMs: 7.5 * HOUR });
    uploadNight(server, "Jonas", "good", { score: 77, sleepMs: 7.25 * HOUR });
  }
  await mina.reload();
  await expect(text(mina, "7h 15m · ")).toBeVisible();
  await tab(mina, "Week").click();
  await tab(mina, "Last week").click();
  await expect(text(mina, "Nights this week: 4")).toBeVisible();
  await expect(text(mina, "+100 SUP received")).toBeVisible();
  await button(mina, "Share as a poster").first().click();
  await savedPicture(mina, "dorm-result", () => button(mina, "Save").click());

  await passTime(server, 3 * DAY, mina, jonas);
  await mina.goto(dormUrl);
  await button(mina, "Start a new season").click();
  await expect(text(mina, "SEASON 2")).toBeVisible();
  await button(mina, "Hand over").click();
  await mina.getByRole("radio", { name: "Jonas" }).click();
  await look(mina, "hand-over");
  await button(mina, "Continue").click();
  await confirm(mina, "Hand over");
  await expect(text(mina, "Jonas is now the head.")).toBeVisible();

  await jonas.reload();
  await button(jonas, "Remove Mina?").click();
  await confirm(jonas, "Remove");
  await expect(text(jonas, "Mina was removed from the dorm")).toBeVisible();
  await look(jonas, "removed");
  await mina.reload();
  await expect(text(mina, "You're not in this dorm.")).toBeVisible();
});

test("a night too short to keep leaves the bed empty", async ({ page, server }) => {
  await openAs(page, server, "Jonas", `/dorm/join?code=${MINAS_DORM.code}`);
  await button(page, "Move in").click();
  await expect(text(page, "3/7 in bed")).toBeVisible();
  const dormUrl = page.url();

  await page.goto("/sleep");
  await button(page, "Start sleep").click();
  await expect.poll(() => calls(server, "POST", "/dorms/presence")).toHaveLength(1);
  await button(page, "End sleep").click();
  await confirm(page, "End without saving");
  await expect.poll(() => calls(server, "POST", "/dorms/ready")).toHaveLength(1);
  await page.goto(dormUrl);
  await expect(page.getByLabel("Jonas, Not yet")).toBeVisible();
});

test("the poster is saved whole, with or without names", async ({ page, server }) => {
  await openAs(page, server, "Mina", `/dorm/poster?id=${MINAS_DORM.id}`);
  await expect(text(page, "Amara")).toBeVisible();
  const { height, qr } = await savedPicture(page, "dorm-season", () => button(page, "Save").click());
  expect(height).toBeGreaterThan(2000);
  expect(qr).toBeDefined();
  await button(page, "Got it").click();
  await page.getByRole("switch", { name: "Show roommates' names" }).click();
  await expect(text(page, "Roommate 2")).toBeVisible();
  await expect(page.getByText("Amara")).toBeHidden();
});
